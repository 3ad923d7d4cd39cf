using VelModule.Core;

namespace Dovudaz.View;

/// <summary>The one box that is open above the editor. The next one closes it first.</summary>
public static class PopupUtility
{
    public static ILevelEditorPopup? CurrentPopup => Slot.Box;

    private static BoxSlot Slot => World.Current.The<BoxSlot>();

    /// <summary>Opens a box in the middle of the editor.</summary>
    public static void Show(EditBox box)
    {
        Slot.Box?.ClosePopup();
        Slot.Box = box;
        Slot.Room.Add(box.Thing);
    }

    /// <summary>Opens a box where the pointer is.</summary>
    public static void ShowAtMouse(EditBox box)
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

    /// <summary>The room above the editor in which boxes open.</summary>
    internal static void OpenIn(Thing room) => Slot.Room = room;

    /// <summary>Another one may have taken its place already.</summary>
    internal static void Forget(EditBox box)
    {
        if (Slot.Box == box) Slot.Box = null;
    }

    private sealed class BoxSlot : IBarrier
    {
        private Thing? _room;

        public BoxSlot() => Barriers.Current.Add(this);

        public EditBox? Box { get; set; }

        public Thing Room
        {
            get => _room ?? throw new InvalidOperationException("No editor is open.");
            set => _room = value;
        }

        bool IBarrier.IsClosed => Box is not null;
    }
}
