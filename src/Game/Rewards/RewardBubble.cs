namespace Custom;

/// <summary>Tells for a moment what lies in a chest. A thing has one at a time.</summary>
public sealed class RewardBubble : Part
{
    private const float ItemSize = 88;
    private const float Gap = 26;
    private const float Height = 148;
    private const float TailHeight = 20; // below the bubble
    private const float MoveSeconds = 0.25f;
    private const float ReadSeconds = 1;

    private RewardBubble(IReadOnlyList<RewardInfo> rewards, Vector2 place) : base("RewardBubble", new Box(rewards.Count * (ItemSize + Gap) + Gap, Height, place.X, place.Y + TailHeight + Height / 2))
    {
        var row = new Thing("Rewards", Box.Fill(0, 36, 0, 12), new Row(Gap));
        foreach (var reward in rewards) row.Add(new RewardDrawer(reward, new(ItemSize, ItemSize)));
        Thing.Box!.Pivot = new(0.5f, -TailHeight / Height); // it grows out of its tip
        Add(new SortGroup { Order = 1 }, new Image("reward_bubble") { TakesTouches = false });
        Add(new Thing("Tail", Box.Bottom(64, 48, y: -30), new Image("reward_bubble_tail") { TakesTouches = false }), row);
    }

    /// <param name="rewards">One to five.</param>
    /// <param name="tip">Where it points to, from the middle of the thing.</param>
    /// <param name="parent">In which they are.</param>
    public static void Show(IReadOnlyList<RewardInfo> rewards, Vector2 tip, Thing parent)
    {
        parent.Children.FirstOrDefault(child => child.Find<RewardBubble>().IsHere())?.DestroyNow();
        parent.Add(new RewardBubble(rewards, tip));
    }

    protected override void OnCreated() => new Sequence()
        .Add(Thing.ScaleTo(1, MoveSeconds).From(Vector2.Zero).With(Ease.OutBack))
        .Pause(ReadSeconds)
        .Add(Thing.ScaleTo(0, MoveSeconds).With(Ease.InBack))
        .Then(Thing.Destroy);
}
