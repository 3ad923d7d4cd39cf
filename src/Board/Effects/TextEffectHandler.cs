namespace Custom;

/// <summary>The word of a text effect.</summary>
public sealed class TextEffectHandler : Trait
{
    private readonly Sprite _word = new();

    public void SetSpriteName(string name) => _word.Picture = World.Pictures[name];

    public static Thing Make()
    {
        var word = new TextEffectHandler();
        return new("Word", word, new Moving((thing, opacity) =>
        {
            thing.Scale = new(0.3f);
            new Sequence()
                .Add(thing.ScaleTo(1.05f, 0.2f))
                .Add(thing.ScaleTo(1, 0.1f))
                .Add(thing.ScaleTo(1.02f, 0.2f).With(Ease.InOutSine).Repeat(2, back: true))
                .Add(thing.SlideBy(new(0, 30), 0.3f))
                .Beside(opacity.FadeTo(0, 0.3f));
        }))
        {
            new Thing("Picture", word._word) { Scale = new(Picture.PerWorldUnit) },
        };
    }
}
