namespace Custom;

/// <summary>A picture that streams over an image from corner to corner, or turns in it.</summary>
/// <param name="textureName">The picture.</param>
/// <param name="height">The height of the picture, in heights of the image.</param>
public sealed class UVStreamController(string textureName, float height) : Inlay(textureName, height, glows: false)
{
    /// <summary>Where the picture sets out: in images, left of the middle and below.</summary>
    public Vector2 OffsetA { get; init; } = Vector2.One;

    /// <summary>Its way ends as soon as it is so far in one direction.</summary>
    public Vector2 OffsetB { get; init; } = -Vector2.One;

    /// <summary>In images a second, to the right and upwards.</summary>
    public Vector2 Speed { get; init; } = Vector2.One;

    /// <summary>Radians a second; 0: it streams.</summary>
    public float RotationSpeed { get; init; }

    /// <summary>How it lies while it streams, in degrees.</summary>
    public float RotationSet { get; init; }

    protected override Motion Pass(Vector2 imageSize)
    {
        if (RotationSpeed != 0) return Inside.TurnTo(180, MathF.Tau / RotationSpeed).From(-180).With(Ease.Linear);
        Inside.Angle = RotationSet;
        var way = OffsetA - OffsetB;
        var seconds = Math.Max(0, Math.Min(SecondsOf(way.X, Speed.X), SecondsOf(way.Y, Speed.Y)));
        return Inside.SlideTo((Speed * seconds - OffsetA) * imageSize, seconds).From(-OffsetA * imageSize).With(Ease.Linear);

        static float SecondsOf(float way, float speed) => speed == 0 ? float.MaxValue : way / speed;
    }
}
