namespace Custom;

/// <summary>A button that is heard, and bounces as it is let go. One with a price takes no click that was meant for what stood there before.</summary>
public class CustomButton(Action clicked) : Button
{
    private const float SecondsToRead = 1; // a price

    private double _shownAt;
    private Motion? _bounce;

    /// <summary>What a click does while the button is grey.</summary>
    public Action? OnClickNotInteractable { get; set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _shownAt = Clock.RealNow;
    }

    protected override void OnClicked()
    {
        if (HasPrice && Clock.RealNow - _shownAt < SecondsToRead) return;
        World.Sounds.Play("button_click");
        Bounce();
        if (IsUsable) clicked();
        else OnClickNotInteractable?.Invoke();
    }

    // Outwards first: a button that shrank away from under the pointer would lose the click.
    private void Bounce()
    {
        if (_bounce is { IsRunning: true }) return;
        _bounce = Thing.PunchScale(new(0.06f), 0.35f, swings: 3);
    }
}
