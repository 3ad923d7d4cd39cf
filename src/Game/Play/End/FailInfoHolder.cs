using HeartSystem;

namespace Custom;

/// <summary>Lists what the player loses by giving up the level.</summary>
public sealed class FailInfoHolder : Part
{
    private const float Size = 92;
    private const float CountHeight = 32;

    private readonly Thing _losses = new("Losses", new Box(500, Size, 0, -26), new Row(gap: 20));

    public FailInfoHolder(Box place) : base("Losses", place, new Image("panel_inner")) =>
        Add(new Thing("Text", Box.Top(place.Size.X - 40, 50, y: 16), new Label("You will lose:", 34, GameText.OnCream)), _losses);

    public static bool LoseAnyIfLeaveGame => Losses().Any();

    // Rebuilds the list each time it is shown, because unlimited lives may have ended since the last time.
    protected override void OnEnabled()
    {
        _losses.Clear();
        foreach (var (picture, count) in Losses())
            _losses.Add(new Thing("Loss", new Box(Size, Size), new Image(picture) { Shape = ImageShape.Fitted })
            {
                new Thing("Count", Box.Bottom(Size, CountHeight, y: -6), new Label(count > 0 ? $"×{count}" : "", CountHeight, GameText.OnBoard)),
            });
    }

    // Lists what the player would lose, as pictures with a number. Those with a count of 0 are shown without a number.
    private static IEnumerable<(string Picture, int Count)> Losses()
    {
        if (HeartManager.UseHeartSystem && !HeartManager.IsInfiniteHeart) yield return ("heart", 0);
        if (WinStreakManager.GetWinStreak() is > 0 and var winStreak) yield return (WinStreakManager.GetCrownSpriteName(winStreak), 0);
        foreach (var gameEvent in CollectEventController.ManagedEvents)
            if (gameEvent.CurrentProgressInGame > 0) yield return (GameEvents.Of(gameEvent).Icon(), gameEvent.CurrentProgressInGame);
        if (LevelJournal.Current.Level is { } level && GoldTicketManager.Instance.IsHiddenIn(level)) yield return (GameEvents.GoldTickets.Icon(), 0);
    }
}
