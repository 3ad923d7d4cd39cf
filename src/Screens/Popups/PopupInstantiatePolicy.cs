namespace VelModule.Lynxwood;

/// <summary>Makes popups that no scene brings from the template of their name, and destroys them again.</summary>
internal sealed class PopupInstantiatePolicy : IPopupMemoryPolicy
{
    private readonly List<PopupHandler> _made = [];
    private readonly Thing _parent = new("Popup Parent");

    public PopupInstantiatePolicy() => World.Current.Scenes.Lasting.Root.Add(_parent);

    public PopupHandler? LoadPopup(string popupName)
    {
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
