using VelModule.TWPool;

namespace VelModule.Lynxwood;

/// <summary>Takes popups from the pool instead of building new ones. Useful for popups that open often.</summary>
public sealed class PopupPoolPolicy : IPopupMemoryPolicy
{
    private readonly List<PopupHandler> _borrowed = [];

    public PopupHandler? LoadPopup(string popupName)
    {
        if (_borrowed.Find(popup => !popup.IsDestroyed && popup.GetName() == popupName) is { } known) return known;
        if (Pool.GetItem<PopupHandler>(popupName, World.Current.Scenes.Persistent.Root) is not { } popup) return null;
        popup.Thing.Active = false;
        _borrowed.Add(popup);
        return popup;
    }

    public bool DestroyPopup(PopupHandler popup)
    {
        if (!_borrowed.Remove(popup)) return false;
        Pool.AbandonImmediate(popup.Thing);
        return true;
    }
}
