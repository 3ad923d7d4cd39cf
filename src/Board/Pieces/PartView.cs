namespace Custom;

/// <summary>A picture of a piece on the screen.</summary>
public sealed class PartView
{
    private static readonly Color Dark = new(0.5f, 0.5f, 0.5f);

    private SortGroup? _ownPlace;

    public PartView(int order)
    {
        Sprite.Order = order;
        Thing = new("Picture", Sprite);
    }

    public Thing Thing { get; }

    public Sprite Sprite { get; } = new();

    /// <param name="part">What is drawn.</param>
    /// <param name="entity">Whose state is shown.</param>
    /// <param name="color">The colour of the entity, or of what it takes its colour from.</param>
    public void Show(LookPart part, Entity entity, ColorIndex color)
    {
        if (part.Overhangs) Sprite.Cut = default;
        color = part.ColorFrom?.Invoke(entity) ?? color;
        var place = part.Lies?.Invoke(entity) ?? new(0);
        Thing.Position = part.At + place.At;
        Thing.Angle = place.Angle;
        Thing.Scale = part.Scale * place.Scale * Picture.PerWorldUnit;

        // A colour that is still open, or that the kind doesn't come in, borrows the first colour's picture: dark or grey.
        var pictures = Sprite.World.Pictures;
        var own = pictures.Find(LookWords.Fill(part.Name, entity, color));
        Sprite.Picture = own ?? (color == ColorIndex.NONE ? null : pictures.Find(LookWords.Fill(part.Name, entity, new(0))));
        Sprite.IsGrey = own is null && color != ColorIndex.RANDOM;
        Sprite.Tint = part.Tint?.Invoke(entity) ?? (own is null && color == ColorIndex.RANDOM ? Dark : Color.White);
    }

    public void Hide() => Sprite.Picture = null;

    /// <summary>Takes the picture out of its view's order, onto another layer of the board; null puts it back.</summary>
    public void LieOn(Layer? layer)
    {
        if (_ownPlace is null && layer is null) return;
        if (_ownPlace is null) Thing.Add(_ownPlace = new());
        _ownPlace.StandsAlone = layer is not null;
        _ownPlace.SortingLayer = layer is null ? SortingLayers.Default : "Game";
        _ownPlace.Order = (int?)layer ?? Sprite.Order;
    }
}
