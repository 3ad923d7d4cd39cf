using VelModule.Badge;

namespace Custom;

public enum ButtonSide
{
    /// <summary>Column of buttons for things that the player already has, such as a gift or a free spin.</summary>
    Left,

    /// <summary>Column of buttons for things that the player can still get, such as a prize or an offer.</summary>
    Right,
}

/// <summary>An event as the player sees it: its card, its button, its popup, and when the popup opens by itself.</summary>
/// <param name="Name">Name of the event's button.</param>
/// <param name="Text">Description in two lines.</param>
/// <param name="Controller">The controller with the rules of the event.</param>
/// <param name="Open">Opens the popup. Returns true if the player wants to play now.</param>
public sealed record GameEvent(
    string Name, string Title, Func<string> Text, Func<string> Picture, Func<EventController> Controller, PopupKind Popup, Func<Task<bool>> Open)
{
    /// <summary>Name of the picture of the items to collect. Default: the picture of the event.</summary>
    public Func<string> Icon { get => field ?? Picture; init; }

    /// <summary>Rules for the items to collect; null if there is nothing to collect.</summary>
    public CollectEventController? CollectController => Controller() as CollectEventController;

    /// <summary>When the event takes place, and which level unlocks it. On other days, players don't see the event.</summary>
    public Func<EventPlan> Plan { get => field ?? (() => Controller().Plan); init; }

    /// <summary>Number on the event's badge: how many things are waiting for the player, such as rewards, spins or an invitation.</summary>
    public Func<int> Badge { get => field ?? (() => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, Controller().BadgePath)); init; }

    /// <summary>The popup opens by itself when the player enters the map.</summary>
    public Func<bool> OpensAutomatically { get; init; } = () => false;

    // The following properties describe the button beside the map.

    /// <summary>Name of the picture on the button. Default: the picture of the items to collect.</summary>
    public Func<string> ButtonIcon { get => field ?? Icon; init; }

    /// <summary>Side of the map on which the button is shown; null if the event has no button.</summary>
    public ButtonSide? Side { get; init; }

    /// <summary>Whether to show the button now. Checked regularly. If null, the button is visible while the event is open.</summary>
    public Func<bool>? HasButton { get; init; }

    /// <summary>Text below the button: a name, a count or the time left.</summary>
    public Func<string> Caption { get; init; } = () => "";

    // The following properties describe the card on the event page.

    public bool HasCard { get; init; } = true;

    /// <summary>Name of the card's picture.</summary>
    public string CardPicture { get; init; } = "event_card";

    /// <summary>Name of the background behind the event's picture; null for a blue one.</summary>
    public string? Field { get; init; }

    /// <summary>Why the event is closed today; null if it is open.</summary>
    public Func<string?> ClosedReason { get; init; } = () => null;

    /// <summary>Key of the timer that counts down to the event's next round; null while the player has something to do in this one.</summary>
    public Func<string?> PauseTimerKey { get; init; } = () => null;

    /// <summary>Text on the card of an event without a gauge.</summary>
    public Func<string> CardText { get; init; } = () => "";

    /// <summary>Current and full value of the gauge on the card; null for no gauge.</summary>
    public Func<(int Count, int Goal)>? Progress { get; init; }

    /// <summary>Name of the picture of the prize at the end of the gauge.</summary>
    public Func<string> Prize { get; init; } = () => "coin";

    /// <summary>Number on the prize; 0 for none.</summary>
    public int PrizeCount { get; init; }

    public bool IsOpen => Plan().IsOpen && ClosedReason() is null;

    /// <summary>Creates an event in which the player collects items for a prize.</summary>
    public static GameEvent Collect(
        string name, string title, Func<string> text, Func<string> picture, Func<CollectEventController> controller, PopupKind<bool> popup) =>
        new(name, title, text, picture, controller, popup, popup.Queue)
        {
            OpensAutomatically = () => controller().HasReward
                ? !controller().DidCheckClearStatus
                : controller().CanCollect && !BasePopupHandler.HaveEverSeen(popup.Name),
            HasButton = () => controller().HasReward || controller().CanCollect,
            Caption = () => controller().HasReward ? "Claim!" : controller().CanCollect ? $"{controller().CurrentProgress}/{controller().GoalCount}" : "Closed",
            PauseTimerKey = () => controller().GetCurrentStatus() == EventController.Status.CLEAR ? Tomorrow.TimerKey : null,
            Progress = () => (controller().CurrentProgress, controller().GoalCount),
            PrizeCount = RewardTables.EventCoins.Count,
        };
}
