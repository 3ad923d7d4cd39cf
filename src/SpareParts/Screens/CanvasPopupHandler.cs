namespace VelModule.Lynxwood;

/// <summary>A popup that lives on while it is hidden, for what goes on in it. Its thing has a canvas.</summary>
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
