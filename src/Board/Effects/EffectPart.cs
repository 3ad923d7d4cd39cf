namespace Custom;

/// <summary>Starts the animation of an effect's part each time the effect is taken from the pool, and stops it when the effect returns.</summary>
/// <param name="start">Starts the animation. Gets the part in its initial state, and the object that controls its opacity.</param>
internal sealed class EffectPart(Action<Thing, Opacity>? start) : Trait
{
    private readonly Opacity _opacity = new();

    /// <summary>Creates a part of an effect with its own animation.</summary>
    /// <param name="size">Height in board units.</param>
    /// <param name="start">Starts the animation.</param>
    /// <param name="tint">Color that is multiplied with the picture.</param>
    /// <param name="glows">Draws the picture with additive blending.</param>
    public static Thing Part(Picture picture, float size, Action<Thing, Opacity>? start = null, string tint = "#FFFFFF", bool glows = false) =>
        new(picture.Name, new EffectPart(start))
    {
        new Thing("Picture", new Sprite(picture) { Tint = Color.Parse(tint), Glows = glows }) { Scale = new(Picture.PerWorldUnit * size / picture.Size.Y) },
    };

    protected override void OnCreated() => Thing.Add(_opacity);

    protected override void OnEnabled()
    {
        Thing.Position = Vector2.Zero;
        Thing.Scale = Vector2.One;
        Thing.Angle = 0;
        _opacity.Value = 1;
        start?.Invoke(Thing, _opacity);
    }

    protected override void OnDisabled() => World.Motions.Stop(Thing);
}
