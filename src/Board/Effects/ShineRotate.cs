namespace Custom;

/// <summary>Rotates a thing at constant speed while it is visible.</summary>
/// <param name="zSpeed">Degrees per second, counterclockwise.</param>
public sealed class ShineRotate(float zSpeed) : Trait
{
    private const int FramesPerStep = 2; // turns only in every second frame, which looks as smooth because the rotation is slow

    protected override void OnAnimate()
    {
        if (Clock.Frame % FramesPerStep == 0) Thing.Angle = (Thing.Angle + zSpeed * FramesPerStep * Clock.Delta) % 360;
    }
}
