namespace VelModule.Probeboard;

/// <summary>Feels a right mouse button that is held, or three fingers. It has to be let go before it counts again.</summary>
public sealed class RightClickGestureDetector(Action accepted) : Trait
{
    private const float GestureSecond = 0.5f;
    private const int GestureTouchCount = 2; // more than so many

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
