using VelModule.Core;

namespace Dovudaz.View;

/// <summary>Opens popups above the editor. Only one can be open: the next one closes it.</summary>
public static class PopupUtility
{
    public static ILevelEditorPopup? CurrentPopup => Slot.Popup;

    private static PopupSlot Slot => World.Current.GetSingleton<PopupSlot>();

    /// <summary>Opens a popup in the center of the editor.</summary>
    public static void Show(EditPopup popup)
    {
        Slot.Popup?.ClosePopup();
        Slot.Popup = popup;
        Slot.Parent.Add(popup.Thing);
    }

    public static void ShowAtMouse(EditPopup popup)
    {
        Show(popup);
        popup.GoTo(World.Current.Input.Pointer);
    }

    /// <returns>True for the first answer, false for the second, null if the popup was closed without one.</returns>
    public static Task<bool?> ShowMessageBox(string title, string message, string ok, string cancel = "")
    {
        var popup = new MessageBoxPopup(title, message, ok, cancel);
        Show(popup);
        return popup.Answer;
    }

    /// <summary>Sets the parent of all popups that are opened from now on.</summary>
    internal static void OpenIn(Thing parent) => Slot.Parent = parent;

    /// <summary>Called when a popup has closed. Another one may already be open.</summary>
    internal static void OnClosed(EditPopup popup)
    {
        if (Slot.Popup == popup) Slot.Popup = null;
    }

    private sealed class PopupSlot : IBarrier
    {
        private Thing? _parent;

        public PopupSlot() => Barriers.Current.Add(this);

        public EditPopup? Popup { get; set; }

        public Thing Parent
        {
            get => _parent ?? throw new InvalidOperationException("No editor is open.");
            set => _parent = value;
        }

        bool IBarrier.IsClosed => Popup is not null;
    }
}
