namespace Custom;

/// <summary>
/// Button with a click sound and a bounce. A guarded button ignores clicks in its first second, because they may have been meant for
/// something else at the same place.
/// </summary>
public class CustomButton(Action clicked) : Button
{
    private const float GuardDelay = 1; // seconds before a guarded button takes clicks

    private double _shownAt;
    private Motion? _bounce;

    public Action? OnClickNotInteractable { get; set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _shownAt = Clock.RealNow;
    }

    protected override void OnClicked()
    {
        if (IsGuarded && Clock.RealNow - _shownAt < GuardDelay) return;
        World.Sounds.Play("button_click");
        Bounce();
        if (IsUsable) clicked();
        else OnClickNotInteractable?.Invoke();
    }

    // Makes the button grow first and then shrink. If it shrank first, it could leave the pointer, and the click would be lost.
    private void Bounce()
    {
        if (_bounce is { IsRunning: true }) return;
        _bounce = Thing.PunchScale(new(0.06f), 0.35f, swings: 3);
    }
}
