namespace Custom;

/// <summary>Sets off the motions of an effect's part each time the effect is lent, and stops them when it goes back.</summary>
/// <param name="start">Gets the part as it was built, and what fades it.</param>
internal sealed class Moving(Action<Thing, Opacity>? start) : Trait
{
    private readonly Opacity _opacity = new();

    /// <summary>A part of an effect that moves in a way of its own.</summary>
    /// <param name="size">Its height in board units.</param>
    /// <param name="start">Sets off its motions.</param>
    /// <param name="tint">Multiplied with the picture.</param>
    /// <param name="glows">It adds light.</param>
    public static Thing Part(Picture picture, float size, Action<Thing, Opacity>? start = null, string tint = "#FFFFFF", bool glows = false) =>
        new(picture.Name, new Moving(start))
    {
        new Thing("Picture", new Sprite(picture) { Tint = Color.Parse(tint), Glows = glows }) { Scale = new(Picture.PerWorldUnit * size / picture.Size.Y) },
    };

    protected override void OnCreated() => Thing.Add(_opacity);

    protected override void OnEnabled()
    {
        (Thing.Position, Thing.Scale, Thing.Angle, _opacity.Value) = (Vector2.Zero, Vector2.One, 0, 1);
        start?.Invoke(Thing, _opacity);
    }

    protected override void OnDisabled() => World.Motions.Stop(Thing);
}
