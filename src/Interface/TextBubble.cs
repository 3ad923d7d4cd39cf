namespace Custom;

/// <summary>Short text that appears next to a thing and disappears by itself. A thing has at most one.</summary>
public sealed class TextBubble : Part
{
    private const float LetterSize = 28;

    private TextBubble(string message, Vector2 center, float width, float height, float seconds) : base("Bubble", new Box(width, height, center.X, center.Y))
    {
        var box = new Thing("Box", Box.Fill(), new Image("bubble") { TakesTouches = false })
        {
            new Thing("Tail", Box.Bottom(46, 42, y: -30), new Image("bubble_tail") { TakesTouches = false }),
            new Thing("Text", Box.Fill(20, 14, 20, 8), new Label(message, LetterSize, GameText.OnCream)),
        };
        Add(new SortGroup { Order = 1 });
        Add(box);
        Add(new AutoDismiss(box, seconds));
    }

    /// <param name="localPosition">Center of the bubble, relative to the center of the parent.</param>
    public static void Show(string message, Vector2 localPosition, Thing parent, float width = 300, float height = 110, float seconds = 3)
    {
        AbandonImmediate(parent);
        parent.Add(new TextBubble(message, localPosition, width, height, seconds));
    }

    public static void AbandonImmediate(Thing parent) => BubbleOf(parent)?.DestroyNow();

    public static bool IsShowing(Thing parent) => BubbleOf(parent) is not null;

    private static Thing? BubbleOf(Thing parent) => parent.Children.FirstOrDefault(child => child.Find<TextBubble>().Exists());
}
