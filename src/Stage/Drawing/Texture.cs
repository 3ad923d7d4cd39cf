namespace Coppermere.Stage;

/// <summary>Pixels that the graphics card can draw from: RGBA bytes with premultiplied alpha.</summary>
/// <param name="load">Loads the pixels when they are first needed, on any thread. Without it the texture starts transparent.</param>
public sealed class Texture(int width, int height, Action<Span<byte>>? load = null)
{
    private (int From, int To) _changedRows;

    public int Width => width;

    public int Height => height;

    /// <summary>Increases when pixels change, so that the backend uploads them again.</summary>
    public int Version { get; private set; } = 1;

    /// <summary>The texture is often drawn much smaller than its full size. The graphics card then also gets mipmaps, which prevent flickering.</summary>
    public bool NeedsMipmaps { get; init; }

    /// <summary>Pixels per picture unit. A backend that shows the pictures smaller can use a smaller copy.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>Returns the largest factor by which the screen enlarges the texture's pictures. The uploaded copy is large enough for that.</summary>
    public Func<float> GetMaxScale { get; init; } = () => 1;

    /// <summary>The texture is large and rarely visible. It is uploaded when it is drawn, and released when it no longer is.</summary>
    public bool IsOnDemand { get; init; }

    /// <summary>The texture continues from its opposite edge, as for ropes and wallpaper. Only for textures with a single picture.</summary>
    public bool Repeats { get; init; }

    /// <summary>The texture will be drawn soon, so the backend uploads it and keeps it as if it were drawn. Reset after each frame.</summary>
    public bool IsNeededSoon { get; set; }

    /// <summary>The backend's data for this texture; null if it isn't on the graphics card.</summary>
    public object? BackendData { get; set; }

    /// <summary>The texture can be drawn without waiting for its upload.</summary>
    public bool IsReady => !IsOnDemand || BackendData is not null;

    /// <summary>Writable pixels, top row first. Call <see cref="Changed"/> after writing.</summary>
    public Span<byte> Pixels => EditedPixels ?? LoadAndKeep();

    /// <summary>The pixels that can be changed. Null until <see cref="Pixels"/> has been used.</summary>
    public byte[]? EditedPixels { get; private set; }

    /// <param name="row">First changed row, counted from the top.</param>
    public void Changed(int row, int count)
    {
        var (from, to) = _changedRows;
        _changedRows = to == 0 ? (row, row + count) : (Math.Min(from, row), Math.Max(to, row + count));
        Version++;
    }

    /// <summary>Returns the rows changed since the last call, for the backend.</summary>
    public (int From, int To) TakeChangedRows()
    {
        var rows = _changedRows;
        _changedRows = default;
        return rows;
    }

    /// <summary>Copies all pixels for the backend. Pixels that can be loaded again aren't kept in memory.</summary>
    public void Read(Span<byte> pixels)
    {
        if (EditedPixels is not null) EditedPixels.CopyTo(pixels);
        else if (load is not null) load(pixels);
        else pixels.Clear();
    }

    private byte[] LoadAndKeep()
    {
        var pixels = new byte[width * height * 4];
        load?.Invoke(pixels);
        return EditedPixels = pixels;
    }
}
