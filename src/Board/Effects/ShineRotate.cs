namespace Custom;

/// <summary>Turns a thing evenly, for as long as it can be seen.</summary>
/// <param name="zSpeed">Degrees a second, against the clock.</param>
public sealed class ShineRotate(float zSpeed) : Trait
{
    protected override void OnAnimate() => Thing.Angle = (Thing.Angle + zSpeed * Clock.Delta) % 360;
}
