using VelModule.Core;

namespace Dovudaz.View;

/// <summary>Opens popups above the editor. Only one can be open: the next one closes it.</summary>
public static class PopupUtility
{
    public static ILevelEditorPopup? CurrentPopup => Slot.Box;

    private static PopupSlot Slot => World.Current.GetSingleton<PopupSlot>();

    /// <summary>Opens a popup in the center of the editor.</summary>
    public static void Show(EditPopup box)
    {
        Slot.Box?.ClosePopup();
        Slot.Box = box;
        Slot.Room.Add(box.Thing);
    }

    public static void ShowAtMouse(EditPopup box)
    {
        Show(box);
        box.GoTo(World.Current.Input.Pointer);
    }

    /// <returns>True for the first answer, false for the second, null if the box was closed without one.</returns>
    public static Task<bool?> ShowMessageBox(string title, string message, string ok, string cancel = "")
    {
        var box = new MessageBoxPopup(title, message, ok, cancel);
        Show(box);
        return box.Answer;
    }

    /// <summary>Sets the parent for popups.</summary>
    internal static void OpenIn(Thing room) => Slot.Room = room;

    /// <summary>Called when a popup has closed. Another one may already be open.</summary>
    internal static void OnClosed(EditPopup box)
    {
        if (Slot.Box == box) Slot.Box = null;
    }

    private sealed class PopupSlot : IBarrier
    {
        private Thing? _room;

        public PopupSlot() => Barriers.Current.Add(this);

        public EditPopup? Box { get; set; }

        public Thing Room
        {
            get => _room ?? throw new InvalidOperationException("No editor is open.");
            set => _room = value;
        }

        bool IBarrier.IsClosed => Box is not null;
    }
}
