namespace VelModule.Probeboard;

/// <summary>Calls <paramref name="accepted"/> when the right mouse button or three fingers are held for half a second. Repeats only after a release.</summary>
public sealed class RightClickGestureDetector(Action accepted) : Trait
{
    private const float GestureSecond = 0.5f;
    private const int GestureTouchCount = 2; // the gesture needs more fingers than this

    private float _elapsed;
    private bool _isAccepted;

    protected override void OnUpdate()
    {
        if (!World.Input.IsHeld(Key.RightButton) && World.Input.Fingers.Count <= GestureTouchCount)
        {
            (_elapsed, _isAccepted) = (0, false);
            return;
        }

        _elapsed += Clock.RealDelta;
        if (_isAccepted || _elapsed <= GestureSecond) return;
        _isAccepted = true;
        accepted();
    }
}
