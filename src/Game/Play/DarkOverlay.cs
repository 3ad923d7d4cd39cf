namespace Custom;

/// <summary>Darkens the whole screen except for openings, which can be seen and touched.</summary>
internal sealed class DarkOverlay : Part
{
    private static readonly Color Night = Color.Parse("#1E1446").WithAlpha(0.7f);

    private readonly Image _dark = Image.Of(Night);
    private Mask? _lastOpening;

    public DarkOverlay() : base("Darkness", Box.Fill()) => Add(new Thing("Night", Box.Everywhere(), _dark));

    /// <summary>Cuts openings in the shape of interface elements.</summary>
    public void Open(IEnumerable<Thing> parts)
    {
        foreach (var image in parts.SelectMany(part => part.FindAllBelow<Image>()))
            if (image.Picture is { } shape) Open(shape, image.Thing.Box!.Size * (image.Thing.WorldScale / Thing.WorldScale), image.Thing.WorldPosition);
    }

    /// <summary>Cuts one opening in the shape of board cells.</summary>
    /// <param name="offset">Moves the opening, in units of the interface.</param>
    public void Open(IReadOnlyList<Cell> cells, CustomPlayGameView view, Vector2 offset = default)
    {
        var (left, bottom) = (cells.Min(cell => cell.X), cells.Min(cell => cell.Y));
        var (columns, rows) = (cells.Max(cell => cell.X) + 1 - left, cells.Max(cell => cell.Y) + 1 - bottom);
        var size = view.TileSize;
        var isOpen = Enumerable.Range(0, columns * rows).Select(i => cells.Contains(new(left + i % columns, bottom + i / columns)));
        var shape = MaskGenerator.CreateMaskTexture(0, (int)size.X, (int)size.Y, columns, rows, [.. isOpen], rounded: true);
        var from = view.CameraOffset.PointToWorld(new Vector2(left, bottom) * size);
        var to = view.CameraOffset.PointToWorld(new Vector2(left + columns, bottom + rows) * size);
        Open(Picture.Of("cells", shape), Thing.FromWorld(to) - Thing.FromWorld(from), (from + to) / 2, offset);
    }

    private void Open(Picture shape, Vector2 size, Vector2 place, Vector2 offset = default)
    {
        var (mask, middle) = (new Mask(shape), Thing.FromWorld(place) + offset);
        Thing.Add(new Thing("Opening", new Box(size.X, size.Y, middle.X, middle.Y), mask));
        if (_lastOpening is null) _dark.Clipping = new(mask, ClippingSide.Outside);
        else _lastOpening.Next = mask;
        _lastOpening = mask;
    }
}
