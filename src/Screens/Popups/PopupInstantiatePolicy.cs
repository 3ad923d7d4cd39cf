namespace VelModule.Lynxwood;

/// <summary>Makes popups that no scene brings from the template of their name, and destroys them again.</summary>
public sealed class PopupInstantiatePolicy : IPopupMemoryPolicy
{
    private readonly List<PopupHandler> _made = [];
    private readonly Thing _parent;

    /// <param name="willUseExistingParent">They live and go with the popups of the scene.</param>
    public PopupInstantiatePolicy(bool willUseExistingParent = false)
    {
        if (willUseExistingParent && World.Current.Scenes.Active.Root.FindBelow<PopupParent>() is { } parent)
        {
            _parent = parent.Thing;
            return;
        }

        World.Current.Scenes.Lasting.Root.Add(_parent = new("Popup Parent"));
    }

    public PopupHandler? LoadPopup(string popupName)
    {
        if (_made.Find(popup => !popup.IsGone && popup.GetName() == popupName) is { } known) return known;
        if (World.Current.Templates.Find(popupName) is not { } template) return null;
        template.Active = false; // it comes to life when it is shown
        var popup = template.Make(_parent).Find<PopupHandler>();
        if (popup is not null) _made.Add(popup);
        return popup;
    }

    public bool DestroyPopup(PopupHandler popup)
    {
        if (!_made.Remove(popup)) return false;
        popup.Thing.Destroy();
        return true;
    }
}
