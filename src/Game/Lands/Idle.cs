namespace Custom;

/// <summary>Moves a thing a little for ever, as long as the window is in front, no popup covers it, and somebody plays.</summary>
/// <param name="move">Told the thing, and how many seconds it has lived.</param>
internal sealed class Idle(Action<Thing, float> move) : Trait
{
    private const int Rest = 2; // frames for each that changes: calm things need no more

    private float _seconds;

    /// <summary>It plays a part on a popup, and goes on whatever the player does.</summary>
    public bool IsActor { get; init; }

    protected override void OnEnabled() => move(Thing, _seconds);

    protected override void OnUpdate()
    {
        if (!World.App.IsInFront || (!IsActor && (PopupManager.CurrentPopup is not null || !Beat.WasAwake(World)))) return;
        _seconds += Clock.Delta;
        if (Clock.Frame % Rest == 0) move(Thing, _seconds);
    }
}
