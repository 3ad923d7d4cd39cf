namespace VelModule.Lynxwood;

/// <summary>Popup that stays active while it is hidden, because only its canvas is switched off. Its thing needs a canvas.</summary>
public abstract class CanvasPopupHandler : PopupHandler
{
    internal override bool IsActivePopup => IsLive && Canvas.Enabled;

    private Canvas Canvas => Thing.Find<Canvas>() ?? throw new InvalidOperationException($"{Thing} has no canvas.");

    internal override void Show()
    {
        Canvas.Enabled = true;
        base.Show();
    }

    internal override void Hide() => Canvas.Enabled = false;
}
