namespace VelModule.Lynxwood;

/// <summary>Creates and destroys popups that aren't part of a scene.</summary>
public interface IPopupMemoryPolicy
{
    /// <summary>Returns the popup, still hidden. Null if there is none with this name.</summary>
    PopupHandler? LoadPopup(string popupName);

    /// <summary>Returns false if this policy didn't create the popup.</summary>
    bool DestroyPopup(PopupHandler popup);
}
