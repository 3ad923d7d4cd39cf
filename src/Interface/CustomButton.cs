namespace Custom;

/// <summary>A button that is heard, and bounces as it is let go.</summary>
public sealed class CustomButton(Action clicked) : Button
{
    private Motion? _bounce;

    /// <summary>What a click does while the button is grey.</summary>
    public Action? OnClickNotInteractable { get; set; }

    protected override void OnClicked()
    {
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
