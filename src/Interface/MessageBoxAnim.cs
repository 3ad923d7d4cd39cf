namespace Custom;

/// <summary>Short message in front of pages and popups. It disappears by itself. Several can be visible at once.</summary>
public sealed class MessageBoxAnim : Part
{
    private const float LetterSize = 36;

    private MessageBoxAnim(string message) : base("Message", new Canvas { SortingLayer = "Front", Order = 15_000 })
    {
        var label = new Label(message, LetterSize, GameText.OnCream);
        var box = new Thing("Box", new Box(label.Extent.X + 100, 92), new Image("toast") { TakesTouches = false }) { new Thing("Text", Box.Fill(), label) };
        Add(box);
        Add(new AutoDismiss(box));
    }

    public static void Show(string message)
    {
        // while the game is closing, there is no parent for the message
        if (World.Current.Scenes.Persistent.Root is { IsDestroyed: false } root) root.Add(new MessageBoxAnim(message));
    }

    public static void Clear()
    {
        foreach (var message in World.Current.Scenes.Persistent.Root.FindAllBelow<MessageBoxAnim>()) message.Thing.DestroyNow();
    }
}
