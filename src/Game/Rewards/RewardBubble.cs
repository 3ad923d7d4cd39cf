namespace Custom;

/// <summary>Shows the contents of a chest for a moment. A thing has one bubble at a time.</summary>
public sealed class RewardBubble : Part
{
    private const float ItemSize = 88;
    private const float Gap = 26;
    private const float Height = 148;
    private const float TailHeight = 20; // height of the bubble's tail, which is below it
    private const float Margin = 8; // minimum distance from the edges of the screen
    private const float ReadSeconds = 1;

    // The bubble grows out of its tip. The tip stays in place when the bubble has to move away from the edge of the screen.
    private RewardBubble(IReadOnlyList<RewardInfo> rewards, Vector2 tip, float screenX, int order)
        : base("RewardBubble", new Box(WidthOf(rewards), Height, tip.X, tip.Y + TailHeight + Height / 2))
    {
        var reach = Math.Max(0, (Canvas.Width - WidthOf(rewards)) / 2 - Margin);
        var shift = Math.Clamp(screenX, -reach, reach) - screenX;
        Thing.Box!.Offset += new Vector2(shift, 0);
        Thing.Box.Pivot = new(0.5f - shift / WidthOf(rewards), -TailHeight / Height);
        var row = new Thing("Rewards", Box.Fill(0, 36, 0, 12), new Row(Gap));
        foreach (var reward in rewards) row.Add(new RewardDrawer(reward, new(ItemSize, ItemSize)));
        Add(new SortGroup { Order = order }, new Image("reward_bubble") { TakesTouches = false });
        Add(new Thing("Tail", Box.Bottom(64, 48, -shift, -30), new Image("reward_bubble_tail") { TakesTouches = false }), row);
    }

    /// <param name="rewards">One to five rewards.</param>
    /// <param name="tip">Where the bubble points, in the coordinates of its parent.</param>
    /// <param name="order">Sorting order among the parent's children.</param>
    public static void Show(IReadOnlyList<RewardInfo> rewards, Vector2 tip, Thing parent, int order = 1)
    {
        parent.Children.FirstOrDefault(child => child.Find<RewardBubble>().Exists())?.DestroyNow();
        parent.Add(new RewardBubble(rewards, tip - parent.Box!.Rect.Center, parent.WorldPosition.X * Picture.PerWorldUnit + tip.X, order));
    }

    private static float WidthOf(IReadOnlyList<RewardInfo> rewards) => rewards.Count * (ItemSize + Gap) + Gap;

    protected override void OnCreated() => new Sequence()
        .Add(Thing.CustomEnlarge())
        .Pause(ReadSeconds)
        .Add(Thing.CustomShrink())
        .Then(Thing.Destroy);
}
