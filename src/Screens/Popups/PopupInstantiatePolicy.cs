namespace VelModule.Lynxwood;

/// <summary>Creates popups that aren't part of a scene from the template with their name.</summary>
public sealed class PopupInstantiatePolicy : IPopupMemoryPolicy
{
    private readonly List<PopupHandler> _created = [];
    private readonly Thing _parent;

    /// <param name="willUseExistingParent">Creates the popups inside the current scene, so that they are destroyed with it.</param>
    public PopupInstantiatePolicy(bool willUseExistingParent = false)
    {
        if (willUseExistingParent && World.Current.Scenes.Active.Root.FindBelow<PopupParent>() is { } parent)
        {
            _parent = parent.Thing;
            return;
        }

        World.Current.Scenes.Persistent.Root.Add(_parent = new("Popup Parent"));
    }

    public PopupHandler? LoadPopup(string popupName)
    {
        if (_created.Find(popup => !popup.IsDestroyed && popup.GetName() == popupName) is { } known) return known;
        if (World.Current.Templates.Find(popupName) is not { } template) return null;
        template.Active = false; // the popup stays hidden until it is shown
        var popup = template.Make(_parent).Find<PopupHandler>();
        if (popup is not null) _created.Add(popup);
        return popup;
    }

    public bool DestroyPopup(PopupHandler popup)
    {
        if (!_created.Remove(popup)) return false;
        popup.Thing.Destroy();
        return true;
    }
}
