using System.Numerics;

namespace VelModule.Lynxwood;

/// <summary>Closes a round hole over the old page and opens it over the new one.</summary>
public sealed class SpotlightTransition : IPageTransition
{
    private const int Radius = 300; // radius of the hole in its texture, in pixels

    private readonly Thing _canvas = TransitionCanvas.Make("[SpotlightTransition]");
    private readonly Thing _hole;

    /// <param name="duration">Seconds for both halves together.</param>
    public SpotlightTransition(float duration)
    {
        Duration = duration;
        var mask = new Mask(Circle()) { Place = Rect.Around(Vector2.Zero, Vector2.One) };
        _hole = new("Hole", mask);
        _canvas.Add(_hole);
        _canvas.Add(new Thing("Dark", Box.Everywhere(), new Image(World.Current.Pictures.Plain)
        {
            Tint = Color.Black,
            Clipping = new(mask, ClippingSide.Outside),
        }));
    }

    public float Duration { get; set; }

    public Task TransitionOut(PageHandler page) => ScaleHole(1, 0, Ease.OutQuad);

    public Task TransitionIn(PageHandler page) => ScaleHole(0, 1, Ease.InQuad);

    private async Task ScaleHole(float from, float to, Ease ease)
    {
        var openScale = _canvas.World.Screen.Length() * Picture.PerWorldUnit; // at this scale, the hole reaches the corners of the screen
        _hole.Scale = new(from * openScale);
        _canvas.Active = true;
        await _hole.ScaleTo(to * openScale, Duration / 2).With(ease);
        _canvas.Active = false;
    }

    private static Picture Circle()
    {
        const int size = 2 * Radius;
        var texture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
                if ((x - Radius) * (x - Radius) + (y - Radius) * (y - Radius) < Radius * Radius)
                    texture.Pixels.Slice((y * size + x) * 4, 4).Fill(255);
        return Picture.Of("spotlight", texture);
    }
}
