namespace Custom;

/// <summary>Light that sweeps over an image from left to right.</summary>
public sealed class TrophyShineHandler() : Inlay("shine", height: 1.6f, glows: true)
{
    private const float Slant = -20;

    /// <summary>Speed of the light, in sweeps per second without the pauses.</summary>
    public float Speed { get; init; } = 1;

    protected override Motion Pass(Vector2 imageSize)
    {
        Inside.Angle = Slant;
        return Inside.SlideTo(new(imageSize.X, 0), 1 / Speed).From(new(-imageSize.X, 0)).With(Ease.Linear);
    }
}
