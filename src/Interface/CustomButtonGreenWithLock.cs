namespace Custom;

/// <summary>Button with a lock on its corner while it is disabled.</summary>
public sealed class CustomButtonGreenWithLock(Action clicked) : CustomButton(clicked)
{
    private readonly Thing _icon = new("Lock", Box.TopRight(56, 56, -14, -20), new Image("lock") { TakesTouches = false });

    protected override void OnLookChanged()
    {
        if (_icon.Parent is null) Thing.Add(_icon);
        _icon.Active = Look == ButtonLook.Disabled;
        base.OnLookChanged();
    }

    protected override bool TurnsGray(Drawable part) => part.Thing != _icon;
}
