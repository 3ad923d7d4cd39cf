using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>The graphics card's copies of textures: made when first drawn, renewed when their pixels have changed.</summary>
internal sealed class CardTextures(GraphicsDevice device)
{
    private const int Patience = 600; // pictures for which a large texture that nobody sees is kept
    private const int PatienceElsewhere = 30; // the same once the player has gone elsewhere
    private const int UntilTidy = 60; // pictures after the last texture that came
    private const long MostLitter = 100_000_000; // bytes: less isn't worth the halt
    private const int MostLeftOut = 2; // of the copies
    private const float SharpEnough = 0.88f; // pixels of a texture for each of the screen: nobody sees that there are a few less

    private readonly List<Texture> _guests = []; // that come and go
    private Task<(Texture Texture, byte[][] Copies)>? _coming;
    private int _picture;
    private int _moves; // of the player
    private int _quiet; // pictures since a texture came
    private long _litter; // bytes that were unpacked for the card, and lie about since

    /// <summary>
    /// Pixels of the screen for each unit of a picture. What is drawn smaller than it was baked leaves its largest copies at
    /// home: most of the memory goes there. Without a limit all have their full size.
    /// </summary>
    public float Zoom { get; set; } = float.PositiveInfinity;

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
        return ((Copy)texture.OnCard!).Texture;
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
        if (_moves != pictures.Moves) AgeAll(pictures.Moves);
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

        if (++_quiet >= UntilTidy && _litter >= MostLitter) TidyUp();
    }

    private void AgeAll(int moves)
    {
        _moves = moves;
        foreach (var guest in _guests)
            if (guest.OnCard is Copy copy) copy.DrawnIn = Math.Min(copy.DrawnIn, _picture - Patience + PatienceElsewhere);
    }

    // While a player only looks at the map, nothing else would ever collect it.
    private void TidyUp()
    {
        _litter = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    private static Task<(Texture, byte[][])> Prepare(Texture texture) => Task.Run(() => (texture, ShrunkCopies.Of(texture)));

    private bool IsHere(Texture texture) =>
        texture.OnCard is Copy copy && copy.Texture.GraphicsDevice == device && copy.First <= FirstCopyFor(texture);

    /// <summary>How many of the largest copies aren't needed.</summary>
    private int FirstCopyFor(Texture texture)
    {
        var first = 0;
        while (texture.Shrinks && first < MostLeftOut && texture.PixelsPerUnit / (2 << first) >= SharpEnough * Zoom) first++;
        return first;
    }

    private void Send(Texture texture, byte[][] copies)
    {
        var first = Math.Min(FirstCopyFor(texture), copies.Length - 1);
        var card = new Texture2D(device, Math.Max(1, texture.Width >> first), Math.Max(1, texture.Height >> first), texture.Shrinks, SurfaceFormat.Color);
        for (var i = first; i < copies.Length; i++) card.SetData(i - first, null, copies[i], 0, copies[i].Length);
        texture.TakeChangedRows();
        _litter += copies.Sum(copy => (long)copy.Length);
        _quiet = 0;
        if (texture.OnCard is Copy old && old.Texture.GraphicsDevice == device) old.Texture.Dispose();
        texture.OnCard = new Copy(card) { Version = texture.Version, DrawnIn = _picture, First = first };
        if (texture.ComesAndGoes && !_guests.Contains(texture)) _guests.Add(texture);
    }

    private void Renew(Texture texture, Copy copy)
    {
        if (texture.Shrinks)
        {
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

        /// <summary>Of the copies that are there, counted from the full size.</summary>
        public int First { get; init; }
    }
}
