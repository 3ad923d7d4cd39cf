using System.Globalization;

namespace Custom;

/// <summary>The effects that write something over the board: points and praise.</summary>
public static class Writings
{
    private const float PraiseSeconds = 1.3f;

    public static void Register(World world)
    {
        world.Templates.Add("ScoreEffect", () => new("ScoreEffect", new SortGroup { SortingLayer = "GameEffect", Order = 1 }, new EffectHandler(0.85f))
        {
            ScoreText.Make(),
        });
        if (world.Templates.Find("TextEffect") is { } praise) praise.Finish = effect => effect.Add(TextEffectHandler.Make());
    }

    /// <summary>The number of a score effect, in the colour of what has scored.</summary>
    public sealed class ScoreText : Trait
    {
        private const float Darker = 0.55f;

        private static readonly Dictionary<Color, TextStyle> Styles = [];

        private readonly Label _label = new("", 40);

        public void Show(int score, Color color)
        {
            _label.Text = score.ToString(CultureInfo.CurrentCulture);
            if (!Styles.TryGetValue(color, out var style))
                Styles.Add(color, style = new("score", Color.White, new(color.R * Darker, color.G * Darker, color.B * Darker)));
            _label.Style = style;
        }

        internal static Thing Make()
        {
            var text = new ScoreText();
            return new("Rising", text, new Moving((number, opacity) =>
            {
                number.Scale = new(0.6f);
                number.ScaleTo(1, 0.12f).With(Ease.OutBack);
                number.SlideBy(new(0, 46), 0.85f);
                opacity.FadeTo(0, 0.25f).After(0.6f);
            }))
            {
                new Thing("Number", text._label) { Scale = new(Picture.PerWorldUnit) },
            };
        }
    }

    /// <summary>The word of a text effect.</summary>
    public sealed class TextEffectHandler : Trait
    {
        private readonly Sprite _word = new();

        public void SetSpriteName(string name) => _word.Picture = World.Pictures[name];

        internal static Thing Make()
        {
            var word = new TextEffectHandler();
            return new("Word", word, new Moving((thing, opacity) =>
            {
                thing.Scale = new(0.3f);
                new Sequence()
                    .Add(thing.ScaleTo(1.05f, 0.2f))
                    .Add(thing.ScaleTo(1, 0.1f))
                    .Add(thing.ScaleTo(1.02f, 0.35f).With(Ease.InOutSine).Repeat(2, back: true))
                    .Add(thing.SlideBy(new(0, 30), 0.3f))
                    .Beside(opacity.FadeTo(0, PraiseSeconds - 1));
            }))
            {
                new Thing("Picture", word._word) { Scale = new(Picture.PerWorldUnit) },
            };
        }
    }
}
