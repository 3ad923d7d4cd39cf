using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// The graphics card's copies of textures. They are created when first drawn, updated when their pixels change, and only as
/// large as the window needs. A copy of the wrong size is used until the right one has been loaded in the background.
/// </summary>
internal sealed class GpuTextures(GraphicsDevice device)
{
    private const int KeepTicks = 1200; // ticks (one or two per frame) for which the card keeps a texture that isn't visible
    private const int KeepTicksAfterSceneChange = 60; // ticks for which the card keeps invisible textures after the game has moved to another screen
    private const int KeepTicksIfReusable = 60; // ticks after which a new texture of the same size may take the memory of an invisible one
    private const int TicksUntilQuiet = 60; // ticks after the last upload until loading counts as finished
    private const int TicksUntilStill = 5; // ticks without a new frame until the screen counts as still; shorter than the pauses in moving scenery
    private const int FramesAfterRelease = 2; // frames until the card really frees a released texture
    private const long MinGarbage = 20_000_000; // bytes to free before the garbage collector is called; less isn't worth the pause
    private const int MaxLoading = 3; // textures loaded in the background at a time, so that the game has cores left
    private const int MaxWhileWaiting = 4; // textures loaded at a time while the player waits; each needs a lot of memory until its upload
    private const int MinQuarters = 1; // smallest size of a copy, in quarters of the texture's width; used for invisible textures
    private const float SharpEnough = 0.88f; // texture pixels per screen pixel at which pictures still look sharp

    private readonly List<Texture> _fitted = []; // textures whose copies may be resized or released later
    private readonly Dictionary<Texture, Task<MipmapChain>> _loading = [];
    private int _now; // counter that grows by one or two each frame; measures how long textures haven't been used
    private int _frame;
    private int _sceneChangeCount; // last value of Pictures.SceneChangeCount
    private int _lastUpload;
    private int _lastDrawn;
    private int _framesUntilFree;
    private long _garbage; // bytes of texture data no longer in use; when there are enough, the garbage collector is called

    /// <summary>Screen pixels per picture unit. By default there is no limit, and all textures get their full size.</summary>
    public float Zoom { get; set; } = float.PositiveInfinity;

    /// <summary>The card frees released textures only while it draws. If the screen is still, the last frame should be drawn again.</summary>
    public bool NeedsRedraw => _framesUntilFree > 0 && IsDone;

    /// <summary>Loads and uploads all missing textures of a frame. Uses several cores, because the player waits for it.</summary>
    public void UploadMissing(ReadOnlySpan<Batch> batches)
    {
        HashSet<Texture>? missing = null;
        foreach (ref readonly var batch in batches)
        {
            if (CopyOf(batch.Texture) is { } copy) copy.Frame = _frame; // protects the copy's memory from being reused
            else (missing ??= []).Add(batch.Texture);
        }
        if (missing is null) return;
        foreach (var chunk in missing.Chunk(MaxWhileWaiting))
            foreach (var (texture, mipmaps) in chunk.AsParallel().Select(texture => (texture, MipmapChain.Of(texture, SharpQuarters(texture)))).ToArray())
                Upload(texture, mipmaps);
    }

    /// <summary>Returns the copy of a texture that is on the card after <see cref="UploadMissing"/>.</summary>
    public Texture2D Get(Texture texture)
    {
        var copy = (Copy)texture.BackendData!;
        copy.Frame = _frame;
        copy.Seen = Math.Max(copy.Seen, _now); // the renderer of a screenshot uses the same copies, but counts its own ticks
        if (copy.Version != texture.Version) Update(texture, copy);
        return ((Copy)texture.BackendData!).Texture;
    }

    /// <summary>Call before drawing a frame.</summary>
    public void BeginFrame()
    {
        _frame++;
        _framesUntilFree--;
        Tick();
        _lastDrawn = _now;
    }

    /// <summary>Call once per frame. Uploads what was loaded in the background, and starts to load what is missing or has the wrong size.</summary>
    public void Preload(Pictures pictures)
    {
        pictures.LoadInBackground = true;
        if (_sceneChangeCount != pictures.SceneChangeCount) ReleaseSoon(pictures.SceneChangeCount);
        Tick();
        foreach (var (texture, loading) in _loading)
        {
            if (!loading.IsCompleted) continue;
            _loading.Remove(texture);
            Upload(texture, loading.GetAwaiter().GetResult());
            break; // one upload per frame is enough
        }
        while (_loading.Count < MaxLoading && FindNext(pictures) is { } next)
        {
            var quarters = WantedQuarters(next);
            _loading[next] = Task.Run(() => MipmapChain.Of(next, quarters));
        }
        if (IsDone && _framesUntilFree <= 0 && _now - _lastDrawn >= TicksUntilStill && _garbage >= MinGarbage) CollectGarbage();
    }

    /// <summary>Releases the textures of a world that has been closed. Those that are still drawn are loaded again.</summary>
    public void ReleaseAll()
    {
        _loading.Clear();
        foreach (var texture in _fitted)
        {
            if (CopyOf(texture) is not { } copy) continue;
            Release(copy);
            texture.BackendData = null;
        }
        _fitted.Clear();
    }

    private bool IsDone => _loading.Count == 0 && IsQuiet;

    private bool IsQuiet => _now - _lastUpload >= TicksUntilQuiet;

    // Finds the next texture to load: first visible ones that are too small, then those needed soon, all other missing ones, and those that are too large.
    private Texture? FindNext(Pictures pictures)
    {
        foreach (var texture in _fitted)
            if (CopyOf(texture)?.Quarters < WantedQuarters(texture) && !_loading.ContainsKey(texture)) return texture;
        while (pictures.PreloadQueue.TryDequeue(out var texture))
            if (CopyOf(texture) is null && !_loading.ContainsKey(texture)) return texture;
        for (var i = 0; i < pictures.Pages.Count; i++)
            if (CopyOf(pictures.Pages[i]) is null && !_loading.ContainsKey(pictures.Pages[i])) return pictures.Pages[i];
        if (!IsQuiet) return null;
        foreach (var texture in _fitted)
            if (CopyOf(texture)?.Quarters > WantedQuarters(texture) && !_loading.ContainsKey(texture)) return texture;
        return null;
    }

    private void Tick()
    {
        _now++;
        for (var i = _fitted.Count - 1; i >= 0; i--)
        {
            var texture = _fitted[i];
            if (CopyOf(texture) is not { } copy) continue;
            if (texture.IsNeededSoon) copy.Seen = _now;
            texture.IsNeededSoon = false;
            if (!texture.IsOnDemand || IsNeeded(copy)) continue;
            Release(copy);
            texture.BackendData = null;
            _fitted.RemoveAt(i);
        }
    }

    private void Release(Copy copy)
    {
        _garbage += copy.Texture.Width * copy.Texture.Height * 4;
        copy.Texture.Dispose();
        _framesUntilFree = FramesAfterRelease;
    }

    private void ReleaseSoon(int sceneChangeCount)
    {
        _sceneChangeCount = sceneChangeCount;
        foreach (var texture in _fitted)
            if (CopyOf(texture) is { } copy) copy.Seen = Math.Min(copy.Seen, _now - KeepTicks + KeepTicksAfterSceneChange);
    }

    // While the player only looks at the screen, the garbage collector wouldn't run by itself.
    private void CollectGarbage()
    {
        _garbage = 0;
        PixelBuffers.Empty();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        LibraryMemory.ReturnAll();
    }

    private Copy? CopyOf(Texture texture) => texture.BackendData is Copy copy && copy.Texture.GraphicsDevice == device ? copy : null;

    private bool IsNeeded(Copy copy) => copy.Frame == _frame || _now - copy.Seen <= KeepTicks;

    /// <summary>Size that the copy should have now, in quarters of the texture's width. The smallest for textures that aren't visible.</summary>
    private int WantedQuarters(Texture texture) =>
        texture.IsOnDemand || texture.IsNeededSoon || CopyOf(texture) is { } copy && IsNeeded(copy) ? SharpQuarters(texture) : MinQuarters;

    /// <summary>Size of the smallest copy that still looks sharp at the current zoom, in quarters of the texture's width.</summary>
    private int SharpQuarters(Texture texture)
    {
        if (!texture.NeedsMipmaps || Math.Min(texture.Width, texture.Height) < MipmapChain.AllQuarters) return MipmapChain.AllQuarters;
        var share = SharpEnough * Zoom * texture.GetMaxScale() / texture.PixelsPerUnit;
        return Math.Clamp((int)Math.Ceiling(Math.Min(share, 1) * MipmapChain.AllQuarters), MinQuarters, MipmapChain.AllQuarters);
    }

    private void Upload(Texture texture, MipmapChain mipmaps)
    {
        var gpuTexture = Reuse(texture, mipmaps) ?? new Texture2D(device, mipmaps.Width, mipmaps.Height, texture.NeedsMipmaps, SurfaceFormat.Color);
        for (var i = 0; i < mipmaps.Places.Count; i++) gpuTexture.SetData(i, null, mipmaps.Buffer, mipmaps.Places[i].Start, mipmaps.Places[i].Length);
        PixelBuffers.Return(mipmaps.Buffer);
        if (mipmaps.Version == texture.Version) texture.TakeChangedRows(); // the copy already contains the changed rows, so they aren't uploaded again
        _garbage += mipmaps.Buffer.Length;
        _lastUpload = _now;
        var old = CopyOf(texture);
        if (old is not null) Release(old);
        texture.BackendData = new Copy(gpuTexture, mipmaps.Quarters)
        {
            Version = mipmaps.Version,
            Frame = old?.Frame ?? -1,
            Seen = old?.Seen ?? (texture.IsOnDemand ? _now : _now - KeepTicks - 1), // permanent textures count as invisible until they are drawn
        };
        if ((texture.NeedsMipmaps || texture.IsOnDemand) && !_fitted.Contains(texture)) _fitted.Add(texture);
    }

    // Takes the memory of an invisible texture of the same size, such as another landscape, because allocating takes longer than filling.
    private Texture2D? Reuse(Texture texture, MipmapChain mipmaps)
    {
        var longest = KeepTicksIfReusable;
        Texture? unseen = null;
        foreach (var other in _fitted)
        {
            if (!other.IsOnDemand || other.NeedsMipmaps != texture.NeedsMipmaps || CopyOf(other) is not { } copy || copy.Frame == _frame) continue;
            if ((copy.Texture.Width, copy.Texture.Height) != (mipmaps.Width, mipmaps.Height) || _now - copy.Seen < longest) continue;
            (longest, unseen) = (_now - copy.Seen, other);
        }
        if (unseen is null) return null;
        var reused = CopyOf(unseen)!.Texture;
        unseen.BackendData = null;
        _fitted.Remove(unseen);
        return reused;
    }

    private void Update(Texture texture, Copy copy)
    {
        if (texture.NeedsMipmaps)
        {
            Upload(texture, MipmapChain.Of(texture, copy.Quarters));
            return;
        }
        var (first, end) = texture.TakeChangedRows();
        var row = texture.Width * 4;
        copy.Texture.SetData(0, new Rectangle(0, first, texture.Width, end - first), texture.EditedPixels, first * row, (end - first) * row);
        copy.Version = texture.Version;
    }

    private sealed class Copy(Texture2D texture, int quarters)
    {
        public Texture2D Texture => texture;

        /// <summary>Size of the copy, in quarters of the texture's width.</summary>
        public int Quarters => quarters;

        public int Version { get; set; }

        /// <summary>Number of the last frame in which the texture was drawn.</summary>
        public int Frame { get; set; }

        /// <summary>Last tick in which the texture was drawn or marked as needed soon.</summary>
        public int Seen { get; set; }
    }
}
