namespace Custom;

/// <summary>Picture that moves over an image in a straight line, or rotates inside it.</summary>
/// <param name="height">Height of the picture, relative to the image.</param>
public sealed class UVStreamController(string textureName, float height) : Inlay(textureName, height, glows: false)
{
    /// <summary>Start of the movement: distance to the left of and below the image's center, as a multiple of the image's size.</summary>
    public Vector2 OffsetA { get; init; } = Vector2.One;

    /// <summary>End of the movement, measured like <see cref="OffsetA"/>. The picture stops when X or Y has reached it.</summary>
    public Vector2 OffsetB { get; init; } = -Vector2.One;

    /// <summary>Speed to the right and up, as a multiple of the image's size per second.</summary>
    public Vector2 Speed { get; init; } = Vector2.One;

    /// <summary>Speed of the rotation in radians per second. With 0, the picture moves in a straight line.</summary>
    public float RotationSpeed { get; init; }

    /// <summary>Angle of the picture while it moves in a straight line, in degrees.</summary>
    public float RotationSet { get; init; }

    protected override Motion Pass(Vector2 imageSize)
    {
        if (RotationSpeed != 0) return Inside.TurnTo(180, MathF.Tau / RotationSpeed).From(-180).With(Ease.Linear);
        Inside.Angle = RotationSet;
        var distance = OffsetA - OffsetB;
        var seconds = Math.Max(0, Math.Min(SecondsOf(distance.X, Speed.X), SecondsOf(distance.Y, Speed.Y)));
        return Inside.SlideTo((Speed * seconds - OffsetA) * imageSize, seconds).From(-OffsetA * imageSize).With(Ease.Linear);

        static float SecondsOf(float distance, float speed) => speed == 0 ? float.MaxValue : distance / speed;
    }
}
