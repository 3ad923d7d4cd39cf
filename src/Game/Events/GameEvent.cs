using VelModule.Badge;

namespace Custom;

public enum ButtonSide
{
    /// <summary>What is the player's.</summary>
    Left,

    /// <summary>What he can get.</summary>
    Right,
}

/// <summary>An event as the player meets it: its card, its button, its greeting and its popup follow from this row.</summary>
/// <param name="Name">The name of its button.</param>
/// <param name="Title">What the player reads.</param>
/// <param name="Text">What one does there, in two lines.</param>
/// <param name="Rules">The rules by which it goes.</param>
/// <param name="Popup">The popup that tells of it.</param>
/// <param name="Open">Opens the popup. Answers whether the player wants to play now.</param>
public sealed record GameEvent(
    string Name, string Title, Func<string> Text, Func<string> Picture, Func<EventController> Rules, PopupKind Popup, Func<Task<bool>> Open)
{
    /// <summary>The picture of what one collects there. At first that of the event.</summary>
    public Func<string> Sign { get => field ?? Picture; init; }

    /// <summary>Counts what is collected; null where nothing is.</summary>
    public CollectEventController? Target => Rules() as CollectEventController;

    /// <summary>When it takes place. Until then nothing is seen of it.</summary>
    public Func<EventPlan> Plan { get => field ?? (() => Rules().Plan); init; }

    /// <summary>How much the player can take there.</summary>
    public Func<int> Badge { get => field ?? (() => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, Rules().BadgePath)); init; }

    /// <summary>Tells the player of it when he comes to the map.</summary>
    public Func<bool> IsNews { get; init; } = () => false;

    // Its button beside the map.

    /// <summary>The picture on it. At first that of what one collects.</summary>
    public Func<string> Face { get => field ?? Sign; init; }

    /// <summary>Where that stands; null if it has none.</summary>
    public ButtonSide? Side { get; init; }

    /// <summary>Asked now and then: the button comes and goes by itself.</summary>
    public Func<bool>? HasButton { get; init; }

    /// <summary>Below the button: a name, a count, or the time that is left.</summary>
    public Func<string> Caption { get; init; } = () => "";

    // Its card on the page of events.

    public bool HasCard { get; init; } = true;

    /// <summary>The plate on which all is written.</summary>
    public string Plate { get; init; } = "event_card";

    /// <summary>What lies behind the picture; blue if null.</summary>
    public string? Field { get; init; }

    /// <summary>Why it is closed today; null when it isn't.</summary>
    public Func<string?> ClosedToday { get; init; } = () => null;

    /// <summary>The timer to the next round, while there is nothing to do in this one.</summary>
    public Func<string?> Pause { get; init; } = () => null;

    /// <summary>What waits, where nothing is counted.</summary>
    public Func<string> Note { get; init; } = () => "";

    /// <summary>How far the player is, if the event counts something.</summary>
    public Func<(int Count, int Goal)>? Progress { get; init; }

    /// <summary>The picture of what waits at the end of that.</summary>
    public Func<string> Prize { get; init; } = () => "coin";

    /// <summary>How much of that; 0 if it isn't said.</summary>
    public int PrizeCount { get; init; }

    public bool IsOpen => Plan().IsOpen && ClosedToday() is null;

    /// <summary>One in which something is collected for a prize.</summary>
    public static GameEvent Collect(
        string name, string title, Func<string> text, Func<string> picture, Func<CollectEventController> target, PopupKind<bool> popup) =>
        new(name, title, text, picture, target, popup, popup.Queue)
        {
            IsNews = () => target().HasReward ? !target().DidCheckClearStatus : target().CanCollect && !BasePopupHandler.HaveEverSeen(popup.Name),
            HasButton = () => target().HasReward || target().CanCollect,
            Caption = () => target().HasReward ? "Claim!" : target().CanCollect ? $"{target().CurrentProgress}/{target().GoalCount}" : "Closed",
            Pause = () => target().GetCurrentStatus() == EventController.Status.CLEAR ? Tomorrow.TimerKey : null,
            Progress = () => (target().CurrentProgress, target().GoalCount),
            PrizeCount = RewardTables.EventCoins.Count,
        };
}
