namespace Custom;

public sealed class PartView
{
    private static readonly Color Dark = new(0.5f, 0.5f, 0.5f);

    private SortGroup? _ownLayer;

    public PartView(int order)
    {
        Sprite.Order = order;
        Thing = new("Picture", Sprite);
    }

    public Thing Thing { get; }

    public Sprite Sprite { get; } = new();

    /// <param name="color">Color of the entity. For a soap bubble, the color of the piece inside.</param>
    public void Show(LookPart part, Entity entity, ColorIndex color)
    {
        if (part.Overhangs) Sprite.Clipping = default;
        color = part.ColorFrom?.Invoke(entity) ?? color;
        var placement = part.Placement?.Invoke(entity) ?? new(0);
        Thing.Position = part.At + placement.At;
        Thing.Angle = placement.Angle;
        Thing.Scale = part.Scale * placement.Scale * Picture.PerWorldUnit;

        // If there is no picture for the color, uses the first color's picture: darkened for a random color, gray for others.
        var pictures = Sprite.World.Pictures;
        var picture = pictures.Find(LookPlaceholders.Fill(part.Name, entity, color));
        Sprite.Picture = picture ?? (color == ColorIndex.NONE ? null : pictures.Find(LookPlaceholders.Fill(part.Name, entity, new(0))));
        Sprite.IsGray = picture is null && color != ColorIndex.RANDOM;
        Sprite.Tint = part.Tint?.Invoke(entity) ?? (picture is null && color == ColorIndex.RANDOM ? Dark : Color.White);
    }

    public void Hide() => Sprite.Picture = null;

    /// <summary>Draws the picture on a different layer of the board from the entity. Null for the entity's own layer.</summary>
    public void SetLayer(Layer? layer)
    {
        if (_ownLayer is null && layer is null) return;
        if (_ownLayer is null) Thing.Add(_ownLayer = new());
        _ownLayer.IgnoresParentGroup = layer is not null;
        _ownLayer.SortingLayer = layer is null ? SortingLayers.Default : "Game";
        _ownLayer.Order = (int?)layer ?? Sprite.Order;
    }
}
