namespace Custom;

/// <summary>Drop of jam that jumps out of a jar, turns towards the piece that it will hit, and reaches it after a second.</summary>
internal sealed class JamDrop : Recycler
{
    private const float Size = 56;

    private readonly Sprite _sprite = new();

    public static Template Template { get; } = new("Fragments", () =>
    {
        var drop = new JamDrop();
        return new("Fragments", new SortGroup { SortingLayer = "GameEffect" }, drop) { new Thing("Picture", drop._sprite) };
    });

    public void Fly(string color, Vector2 from, float rise, Vector2 to)
    {
        var picture = World.Pictures["block_candyjar_particle_" + color];
        _sprite.Picture = picture;
        _sprite.Thing.Scale = new(Picture.PerWorldUnit * Size / picture.Size.Y);
        var top = from + new Vector2(0, rise);
        (Thing.Position, Thing.Angle, Thing.Scale) = (from, 0, Vector2.One);
        new Sequence()
            .Add(Thing.SlideTo(top, 0.3f))
            .At(0.3f, Thing.TurnTo(float.RadiansToDegrees(MathF.Atan2(to.Y - top.Y, to.X - top.X)) - 90, 0.6f))
            .At(0.5f, Thing.SlideTo(to, 0.5f).With(Ease.InQuad));
    }

    public void End()
    {
        World.Motions.Stop(Thing);
        Pool.AbandonImmediate(Thing);
    }
}
