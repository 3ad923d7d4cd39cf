using VelModule.TWPool;

namespace VelModule.Lynxwood;

/// <summary>Borrows popups from the pool, for those that come and go so often that they needn't be built each time.</summary>
public sealed class PopupPoolPolicy : IPopupMemoryPolicy
{
    private readonly List<PopupHandler> _borrowed = [];

    public PopupHandler? LoadPopup(string popupName)
    {
        if (_borrowed.Find(popup => !popup.IsGone && popup.GetName() == popupName) is { } known) return known;
        if (Pool.GetItem<PopupHandler>(popupName, World.Current.Scenes.Lasting.Root) is not { } popup) return null;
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
