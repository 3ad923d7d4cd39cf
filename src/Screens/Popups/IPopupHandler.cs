using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>A popup, for code that doesn't depend on <see cref="PopupHandler"/>.</summary>
public interface IPopupHandler : IHandler, IEscapeListener
{
    void Show();

    void Hide();

    string GetName();

    bool IsActivePopup();

    /// <summary>Returns the sorting order of the popup's topmost part.</summary>
    int GetSortingOrder();

    void AddSortingOrder(int value);

    void ResetSortingOrder();

    /// <summary>Returns the opening and closing animation; null for none.</summary>
    IPopupAnimation? GetAnimation();
}
