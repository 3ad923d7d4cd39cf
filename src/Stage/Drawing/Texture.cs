namespace Coppermere.Stage;

/// <summary>A page of pixels that the graphics card can draw from. Pixels are RGBA bytes, multiplied by their opacity.</summary>
/// <param name="width">In pixels.</param>
/// <param name="height">In pixels.</param>
/// <param name="load">Brings the pixels when they are first needed, on any thread. Without it they are clear at first.</param>
public sealed class Texture(int width, int height, Action<Span<byte>>? load = null)
{
    private (int From, int To) _changedRows;

    public int Width => width;

    public int Height => height;

    /// <summary>Rises when pixels change; the backend sends them to the card again.</summary>
    public int Version { get; private set; } = 1;

    /// <summary>Often drawn much smaller than it is: the card then gets smaller copies too, so that nothing flickers.</summary>
    public bool Shrinks { get; init; }

    /// <summary>Its pixels for each unit of the pictures on it. Who shows them smaller can do with smaller copies.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>How much larger than drawn its pictures may be shown: the graphics card has them sharp enough for that.</summary>
    public Func<float> Closeness { get; init; } = () => 1;

    /// <summary>Large and only seen now and then: the card gets it when it is drawn, and gives it up when it isn't any more.</summary>
    public bool ComesAndGoes { get; init; }

    /// <summary>Beyond its edges it begins anew, as ropes and wallpaper do. Only for a page with a single picture.</summary>
    public bool Repeats { get; init; }

    /// <summary>Somebody will draw it soon: the card gets it, and keeps it as if it were drawn. Forgotten with each picture.</summary>
    public bool IsAwaited { get; set; }

    /// <summary>The backend keeps its own copy there.</summary>
    public object? OnCard { get; set; }

    /// <summary>It can be drawn without a halt.</summary>
    public bool IsReady => !ComesAndGoes || OnCard is not null;

    /// <summary>To be written to, followed by <see cref="Changed"/>. The first row is the top one.</summary>
    public Span<byte> Pixels => Written ?? Keep();

    /// <summary>Null until somebody has asked for <see cref="Pixels"/>.</summary>
    public byte[]? Written { get; private set; }

    /// <param name="row">The first one that has other pixels, from the top.</param>
    /// <param name="count">How many rows have changed.</param>
    public void Changed(int row, int count)
    {
        var (from, to) = _changedRows;
        _changedRows = to == 0 ? (row, row + count) : (Math.Min(from, row), Math.Max(to, row + count));
        Version++;
    }

    /// <summary>For the backend: the rows changed since it asked last.</summary>
    public (int From, int To) TakeChangedRows()
    {
        var rows = _changedRows;
        _changedRows = default;
        return rows;
    }

    /// <summary>Serves the backend. What can be loaded again isn't kept here too.</summary>
    /// <param name="pixels">Gets all of them.</param>
    public void Read(Span<byte> pixels)
    {
        if (Written is not null) Written.CopyTo(pixels);
        else if (load is not null) load(pixels);
        else pixels.Clear();
    }

    private byte[] Keep()
    {
        var pixels = new byte[width * height * 4];
        load?.Invoke(pixels);
        return Written = pixels;
    }
}
