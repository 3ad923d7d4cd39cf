using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// The graphics card's copies of textures: made when first drawn, renewed when their pixels have changed, and as large as the window
/// shows them. What is here in another size is drawn all the same, until the right one comes from the background.
/// </summary>
internal sealed class CardTextures(GraphicsDevice device)
{
    private const int Patience = 1200; // moments for which the card keeps what nobody sees
    private const int PatienceElsewhere = 60; // the same once the player has gone elsewhere
    private const int PatienceWithAlike = 60; // the same if another texture of that size comes
    private const int UntilTidy = 60; // moments after the last texture that came
    private const int UntilStill = 5; // moments without a new picture: less than from one beat of the scenery to the next
    private const int UntilFree = 2; // pictures: only then the card frees what it has given up
    private const long MostLitter = 20_000_000; // bytes: less isn't worth the halt
    private const int MostAtOnce = 3; // made ready, while the game needs the other cores
    private const int MostWhileWaiting = 4; // each takes much room until it is on the card
    private const int LeastQuarters = 1; // of a width, which also lie in reserve
    private const float SharpEnough = 0.88f; // pixels of a texture for each of the screen: nobody sees that there are a few less

    private readonly List<Texture> _fitted = []; // whose copies follow the window, or come and go
    private readonly Dictionary<Texture, Task<ShrunkCopies>> _coming = [];
    private int _now; // counted in moments: there are one or two of them in each frame
    private int _picture;
    private int _moves; // of the player
    private int _lastCame;
    private int _lastDrawn;
    private int _untilFree;
    private long _litter; // bytes that were unpacked for the card, or given up by it, and lie about since

    /// <summary>Pixels of the screen for each unit of a picture. Without a limit all textures have their full size.</summary>
    public float Zoom { get; set; } = float.PositiveInfinity;

    /// <summary>The card would free much with the next pictures, and while the screen rests there are none: the last one shall be shown again.</summary>
    public bool AwaitsPicture => _untilFree > 0 && IsDone;

    /// <summary>Whatever a picture needs and isn't here at all. The player waits for it: all cores help.</summary>
    public void Bring(ReadOnlySpan<Batch> batches)
    {
        HashSet<Texture>? missing = null;
        foreach (ref readonly var batch in batches)
        {
            if (CopyOf(batch.Texture) is { } copy) copy.Picture = _picture; // from now on no other takes its room
            else (missing ??= []).Add(batch.Texture);
        }
        if (missing is null) return;
        foreach (var few in missing.Chunk(MostWhileWaiting))
            foreach (var (texture, copies) in few.AsParallel().Select(texture => (texture, ShrunkCopies.Of(texture, SharpQuarters(texture)))).ToArray())
                Send(texture, copies);
    }

    /// <summary>The copy of a texture that was brought.</summary>
    public Texture2D Get(Texture texture)
    {
        var copy = (Copy)texture.OnCard!;
        (copy.Picture, copy.Seen) = (_picture, _now);
        if (copy.Version != texture.Version) Renew(texture, copy);
        return ((Copy)texture.OnCard!).Texture;
    }

    /// <summary>Another picture is drawn.</summary>
    public void BeginPicture()
    {
        _picture++;
        _untilFree--;
        Age();
        _lastDrawn = _now;
    }

    /// <summary>Sends what has been made ready in the background, and goes on with whatever is missing or has the wrong size.</summary>
    public void Preload(Pictures pictures)
    {
        pictures.ComeByThemselves = true;
        if (_moves != pictures.Moves) LeaveBehind(pictures.Moves);
        Age();
        foreach (var (texture, coming) in _coming)
        {
            if (!coming.IsCompleted) continue;
            _coming.Remove(texture);
            Send(texture, coming.GetAwaiter().GetResult());
            break; // one a frame is enough
        }
        while (_coming.Count < MostAtOnce && FindNext(pictures) is { } next)
        {
            var quarters = WantedQuarters(next);
            _coming[next] = Task.Run(() => ShrunkCopies.Of(next, quarters));
        }
        if (IsDone && _untilFree <= 0 && _now - _lastDrawn >= UntilStill && _litter >= MostLitter) TidyUp();
    }

    private bool IsDone => _coming.Count == 0 && IsQuiet;

    private bool IsQuiet => _now - _lastCame >= UntilTidy;

    // What the player sees first, then what he may see soon, and last what takes more room than it needs.
    private Texture? FindNext(Pictures pictures)
    {
        foreach (var texture in _fitted)
            if (CopyOf(texture)?.Quarters < WantedQuarters(texture) && !_coming.ContainsKey(texture)) return texture;
        while (pictures.Awaited.TryDequeue(out var texture))
            if (CopyOf(texture) is null && !_coming.ContainsKey(texture)) return texture;
        for (var i = 0; i < pictures.Pages.Count; i++)
            if (CopyOf(pictures.Pages[i]) is null && !_coming.ContainsKey(pictures.Pages[i])) return pictures.Pages[i];
        if (!IsQuiet) return null;
        foreach (var texture in _fitted)
            if (CopyOf(texture)?.Quarters > WantedQuarters(texture) && !_coming.ContainsKey(texture)) return texture;
        return null;
    }

    private void Age()
    {
        _now++;
        for (var i = _fitted.Count - 1; i >= 0; i--)
        {
            var texture = _fitted[i];
            if (CopyOf(texture) is not { } copy) continue;
            if (texture.IsAwaited) copy.Seen = _now;
            texture.IsAwaited = false;
            if (!texture.ComesAndGoes || IsNeeded(copy)) continue;
            GiveUp(copy);
            texture.OnCard = null;
            _fitted.RemoveAt(i);
        }
    }

    private void GiveUp(Copy copy)
    {
        _litter += copy.Texture.Width * copy.Texture.Height * 4;
        copy.Texture.Dispose();
        _untilFree = UntilFree;
    }

    private void LeaveBehind(int moves)
    {
        _moves = moves;
        foreach (var texture in _fitted)
            if (CopyOf(texture) is { } copy) copy.Seen = Math.Min(copy.Seen, _now - Patience + PatienceElsewhere);
    }

    // While a player only looks at the screen, nothing else would ever collect it.
    private void TidyUp()
    {
        _litter = 0;
        PixelRoom.Empty();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        LibraryMemory.ReturnAll();
    }

    private Copy? CopyOf(Texture texture) => texture.OnCard is Copy copy && copy.Texture.GraphicsDevice == device ? copy : null;

    private bool IsNeeded(Copy copy) => copy.Picture == _picture || _now - copy.Seen <= Patience;

    /// <summary>How much of its width a texture should have now. What nobody sees lies in reserve.</summary>
    private int WantedQuarters(Texture texture) =>
        texture.ComesAndGoes || texture.IsAwaited || CopyOf(texture) is { } copy && IsNeeded(copy) ? SharpQuarters(texture) : LeastQuarters;

    /// <summary>How much of its width a texture needs to be seen as it was drawn.</summary>
    private int SharpQuarters(Texture texture)
    {
        if (!texture.Shrinks || Math.Min(texture.Width, texture.Height) < ShrunkCopies.AllQuarters) return ShrunkCopies.AllQuarters;
        var share = SharpEnough * Zoom * texture.Closeness() / texture.PixelsPerUnit;
        return Math.Clamp((int)Math.Ceiling(Math.Min(share, 1) * ShrunkCopies.AllQuarters), LeastQuarters, ShrunkCopies.AllQuarters);
    }

    private void Send(Texture texture, ShrunkCopies copies)
    {
        var card = TakeOver(texture, copies) ?? new Texture2D(device, copies.Width, copies.Height, texture.Shrinks, SurfaceFormat.Color);
        for (var i = 0; i < copies.Places.Count; i++) card.SetData(i, null, copies.Room, copies.Places[i].Start, copies.Places[i].Length);
        PixelRoom.Return(copies.Room);
        if (copies.Version == texture.Version) texture.TakeChangedRows(); // otherwise some of them are still to be sent
        _litter += copies.Room.Length;
        _lastCame = _now;
        var old = CopyOf(texture);
        if (old is not null) GiveUp(old);
        texture.OnCard = new Copy(card, copies.Quarters)
        {
            Version = copies.Version,
            Picture = old?.Picture ?? -1,
            Seen = old?.Seen ?? (texture.ComesAndGoes ? _now : _now - Patience - 1), // what is always at hand comes before anybody sees it
        };
        if ((texture.Shrinks || texture.ComesAndGoes) && !_fitted.Contains(texture)) _fitted.Add(texture);
    }

    // New room takes longer than all that is put there. Landscapes are of one size: who flies over the map needs that of a few.
    private Texture2D? TakeOver(Texture texture, ShrunkCopies copies)
    {
        var longest = PatienceWithAlike;
        Texture? unseen = null;
        foreach (var other in _fitted)
        {
            if (!other.ComesAndGoes || other.Shrinks != texture.Shrinks || CopyOf(other) is not { } copy || copy.Picture == _picture) continue;
            if ((copy.Texture.Width, copy.Texture.Height) != (copies.Width, copies.Height) || _now - copy.Seen < longest) continue;
            (longest, unseen) = (_now - copy.Seen, other);
        }
        if (unseen is null) return null;
        var room = CopyOf(unseen)!.Texture;
        unseen.OnCard = null;
        _fitted.Remove(unseen);
        return room;
    }

    private void Renew(Texture texture, Copy copy)
    {
        if (texture.Shrinks)
        {
            Send(texture, ShrunkCopies.Of(texture, copy.Quarters));
            return;
        }
        var (first, end) = texture.TakeChangedRows();
        var row = texture.Width * 4;
        copy.Texture.SetData(0, new Rectangle(0, first, texture.Width, end - first), texture.Written, first * row, (end - first) * row);
        copy.Version = texture.Version;
    }

    private sealed class Copy(Texture2D texture, int quarters)
    {
        public Texture2D Texture => texture;

        /// <summary>How many quarters of the full width it has.</summary>
        public int Quarters => quarters;

        public int Version { get; set; }

        /// <summary>The last one in which it was drawn.</summary>
        public int Picture { get; set; }

        /// <summary>The moment when it was drawn last, or awaited.</summary>
        public int Seen { get; set; }
    }
}
