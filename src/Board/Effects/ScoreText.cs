using System.Collections.Concurrent;
using System.Globalization;

namespace Custom;

/// <summary>Points that appear over a piece, in the color of that piece.</summary>
public sealed class ScoreText : Trait
{
    private const float Darker = 0.55f;

    private static readonly (int MinScore, float Size)[] Sizes = [(5000, 84), (1000, 66), (100, 40), (0, 27)];

    private static readonly ConcurrentDictionary<Color, TextStyle> Styles = [];

    private readonly Label _label = new();

    public void Show(int score, Color color)
    {
        _label.Text = score.ToString("N0", CultureInfo.CurrentCulture);
        _label.Size = Array.Find(Sizes, row => score >= row.MinScore).Size;
        _label.Style = Styles.GetOrAdd(color, StyleOf);
    }

    public static Thing Make()
    {
        var text = new ScoreText();
        return new("Rising", text, new EffectPart((number, opacity) =>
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

    // Darkens the color for the outline and makes it more saturated. Otherwise pale colors would turn gray, and yellow olive.
    private static TextStyle StyleOf(Color color)
    {
        var (min, max) = (Math.Min(color.R, Math.Min(color.G, color.B)), Math.Max(color.R, Math.Max(color.G, color.B)));
        return max > min ? new("score", Color.White, new(Rim(color.R), Rim(color.G), Rim(color.B))) : TextStyle.OnPictures;

        float Rim(float part) => Darker * max * MathF.Pow((part - min) / (max - min), 2);
    }
}
