namespace Custom;

/// <summary>Turns a thing evenly, for as long as it can be seen.</summary>
/// <param name="zSpeed">Degrees a second, against the clock.</param>
public sealed class ShineRotate(float zSpeed) : Trait
{
    private const int Frames = 2; // of a step: nobody sees more of light that turns so slowly, and all others have less to draw

    protected override void OnAnimate()
    {
        if (Clock.Frame % Frames == 0) Thing.Angle = (Thing.Angle + zSpeed * Frames * Clock.Delta) % 360;
    }
}
