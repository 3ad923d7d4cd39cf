using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>A popup, for whoever need not know ours.</summary>
public interface IPopupHandler : IHandler, IEscapeListener
{
    void Show();

    void Hide();

    string GetName();

    /// <summary>The player has it before him.</summary>
    bool IsActivePopup();

    /// <summary>The order of its topmost part.</summary>
    int GetSortingOrder();

    void AddSortingOrder(int value);

    void ResetSortingOrder();

    /// <summary>How it comes and goes, if that can be seen.</summary>
    IPopupAnimation? GetAnimation();
}
