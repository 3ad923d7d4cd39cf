namespace VelModule.Lynxwood;

/// <summary>Where popups come from that no scene brings, and where they go.</summary>
public interface IPopupMemoryPolicy
{
    /// <summary>A popup that isn't shown yet; null if there is none of that name.</summary>
    PopupHandler? LoadPopup(string popupName);

    /// <summary>False for a popup that came from elsewhere.</summary>
    bool DestroyPopup(PopupHandler popup);
}
