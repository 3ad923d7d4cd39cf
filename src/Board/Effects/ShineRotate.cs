namespace Custom;

/// <summary>Rotates a thing at constant speed while it is visible.</summary>
/// <param name="zSpeed">Degrees per second, counterclockwise.</param>
public sealed class ShineRotate(float zSpeed) : Trait
{
    private const int FramesPerStep = 2; // the rotation is too slow to look smoother with more steps

    protected override void OnAnimate()
    {
        if (Clock.Frame % FramesPerStep == 0) Thing.Angle = (Thing.Angle + zSpeed * FramesPerStep * Clock.Delta) % 360;
    }
}
