namespace Custom;

/// <summary>Keeps a thing in motion while the window is in front, no popup is open, and the player is active.</summary>
/// <param name="move">Called with the thing and the number of seconds it has been in motion.</param>
internal sealed class Idle(Action<Thing, float> move) : Trait
{
    private const int FramesPerStep = 2; // moves the thing only in every second frame, because slow movements look the same

    private float _seconds;

    /// <summary>The thing also moves while a popup is open and when the player is inactive. For actors in videos.</summary>
    public bool IsActor { get; init; }

    protected override void OnEnabled() => move(Thing, _seconds);

    protected override void OnUpdate()
    {
        if (!World.App.HasFocus || (!IsActor && (PopupManager.CurrentPopup is not null || !SceneryClock.WasActive(World)))) return;
        _seconds += Clock.Delta;
        if (Clock.Frame % FramesPerStep == 0) move(Thing, _seconds);
    }
}
