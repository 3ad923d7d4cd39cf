namespace Custom;

/// <summary>A picture that streams over an image from corner to corner, or turns in it.</summary>
/// <param name="textureName">The picture.</param>
/// <param name="height">The height of the picture, in heights of the image.</param>
public sealed class UVStreamController(string textureName, float height) : Inlay(textureName, height, glows: false)
{
    private const float StreamSeconds = 2;

    /// <summary>Radians a second; 0: it streams.</summary>
    public float RotationSpeed { get; init; }

    /// <summary>How it lies while it streams, in degrees.</summary>
    public float RotationSet { get; init; }

    protected override Motion Pass(Vector2 imageSize)
    {
        if (RotationSpeed != 0) return Inside.TurnTo(180, MathF.Tau / RotationSpeed).From(-180).With(Ease.Linear);
        Inside.Angle = RotationSet;
        return Inside.SlideTo(imageSize, StreamSeconds).From(-imageSize).With(Ease.Linear);
    }
}
