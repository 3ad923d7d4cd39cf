namespace Custom;

/// <summary>Picture of a word over the board, such as praise. It pops up, stays for a moment and floats away.</summary>
public sealed class TextEffectHandler : Trait
{
    private readonly Sprite _word = new();
    private readonly Opacity _opacity = new();

    public static Thing Make()
    {
        var word = new TextEffectHandler();
        return new("Word", word, word._opacity)
        {
            new Thing("Picture", word._word) { Scale = new(Picture.PerWorldUnit) },
        };
    }

    public void SetSpriteName(string name) => _word.Picture = World.Pictures[name];

    /// <param name="size">Scale of the word. At 1, it covers most of the board's width.</param>
    /// <param name="seconds">Time for which the word stands still.</param>
    public void Appear(float size, float seconds)
    {
        World.Motions.Stop(Thing);
        (Thing.Position, Thing.Scale, _opacity.Value) = (Vector2.Zero, new(0.3f * size), 1);
        new Sequence()
            .Add(Thing.ScaleTo(1.05f * size, 0.2f))
            .Add(Thing.ScaleTo(size, 0.1f))
            .Add(Thing.ScaleTo(1.02f * size, seconds / 2).With(Ease.InOutSine).Repeat(2, back: true))
            .Add(Thing.SlideBy(new(0, 30), 0.3f))
            .Join(_opacity.FadeTo(0, 0.3f));
    }

    protected override void OnDisabled() => World.Motions.Stop(Thing);
}
