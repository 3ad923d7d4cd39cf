using HeartSystem;

namespace Custom;

/// <summary>What the player loses with a level that he gives up.</summary>
public sealed class FailInfoHolder : Part
{
    private const float Size = 92;

    private readonly Thing _stakes = new("Stakes", new Box(500, Size, 0, -26), new Row(gap: 20));

    public FailInfoHolder(Box place) : base("Stakes", place, new Image("panel_inner"))
    {
        Add(new Thing("Text", Box.Top(place.Size.X - 40, 50, y: 16), new Label("You will lose:", 34, GameText.OnCream)), _stakes);
        foreach (var stake in Stakes()) _stakes.Add(new Thing("Stake", new Box(Size, Size), new Image(stake)));
    }

    /// <summary>There is something to lose.</summary>
    public static bool LoseAnyIfLeaveGame => Stakes().Any();

    // By their pictures.
    private static IEnumerable<string> Stakes()
    {
        if (!HeartManager.IsInfiniteHeart) yield return "heart";
        if (WinStreakManager.GetWinStreak() is > 0 and var winStreak) yield return WinStreakManager.GetCrownSpriteName(winStreak);
        foreach (var one in CollectEventController.ManagedEvents)
            if (one.CurrentProgressInGame > 0) yield return EventPictures.Of(one);
    }
}
