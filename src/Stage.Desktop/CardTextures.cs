using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>The graphics card's copies of textures: made when first drawn, renewed when their pixels have changed.</summary>
internal sealed class CardTextures(GraphicsDevice device)
{
    private const int Patience = 600; // pictures for which a large texture that nobody sees is kept

    private readonly List<Texture> _guests = []; // that come and go
    private Task<(Texture Texture, byte[][] Copies)>? _coming;
    private int _picture;

    /// <summary>Whatever a picture needs and isn't here. The player waits for it: all cores help.</summary>
    public void Bring(ReadOnlySpan<Batch> batches)
    {
        HashSet<Texture>? missing = null;
        foreach (ref readonly var batch in batches)
            if (!IsHere(batch.Texture)) (missing ??= []).Add(batch.Texture);
        if (missing is null) return;
        foreach (var (texture, copies) in missing.AsParallel().Select(texture => (texture, ShrunkCopies.Of(texture))).ToArray())
            Send(texture, copies);
    }

    /// <summary>Of one that was brought.</summary>
    public Texture2D Get(Texture texture)
    {
        var copy = (Copy)texture.OnCard!;
        copy.DrawnIn = _picture;
        if (copy.Version != texture.Version) Renew(texture, copy);
        return copy.Texture;
    }

    /// <summary>A picture is drawn: guests that haven't been seen for long go.</summary>
    public void BeginPicture()
    {
        _picture++;
        for (var i = _guests.Count - 1; i >= 0; i--)
        {
            if (_guests[i].OnCard is not Copy copy) continue;
            if (_guests[i].IsAwaited) copy.DrawnIn = _picture;
            _guests[i].IsAwaited = false;
            if (_picture - copy.DrawnIn <= Patience) continue;
            copy.Texture.Dispose();
            _guests[i].OnCard = null;
            _guests.RemoveAt(i);
        }
    }

    /// <summary>Sends what has been made ready in the background, and goes on to the next that isn't here.</summary>
    public void Preload(Pictures pictures)
    {
        if (_coming is { IsCompleted: false }) return;
        if (_coming is not null)
        {
            var (texture, copies) = _coming.GetAwaiter().GetResult();
            _coming = null;
            if (!IsHere(texture)) Send(texture, copies);
            return; // one a frame is enough
        }
        if (pictures.Awaited.TryDequeue(out var awaited))
        {
            _coming = Prepare(awaited);
            return;
        }

        for (var i = 0; i < pictures.Pages.Count; i++)
        {
            if (IsHere(pictures.Pages[i])) continue;
            _coming = Prepare(pictures.Pages[i]);
            return;
        }
    }

    private static Task<(Texture, byte[][])> Prepare(Texture texture) => Task.Run(() => (texture, ShrunkCopies.Of(texture)));

    private bool IsHere(Texture texture) => texture.OnCard is Copy copy && copy.Texture.GraphicsDevice == device;

    private void Send(Texture texture, byte[][] copies)
    {
        var card = new Texture2D(device, texture.Width, texture.Height, texture.Shrinks, SurfaceFormat.Color);
        for (var level = 0; level < copies.Length; level++) card.SetData(level, null, copies[level], 0, copies[level].Length);
        texture.TakeChangedRows();
        texture.OnCard = new Copy(card) { Version = texture.Version, DrawnIn = _picture };
        if (texture.ComesAndGoes && !_guests.Contains(texture)) _guests.Add(texture);
    }

    private void Renew(Texture texture, Copy copy)
    {
        if (texture.Shrinks)
        {
            copy.Texture.Dispose();
            Send(texture, ShrunkCopies.Of(texture));
            return;
        }
        var (first, end) = texture.TakeChangedRows();
        var row = texture.Width * 4;
        copy.Texture.SetData(0, new Rectangle(0, first, texture.Width, end - first), texture.Read(), first * row, (end - first) * row);
        copy.Version = texture.Version;
    }

    private sealed class Copy(Texture2D texture)
    {
        public Texture2D Texture => texture;
        public int Version { get; set; }
        public int DrawnIn { get; set; }
    }
}
