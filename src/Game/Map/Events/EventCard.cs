namespace Custom;

/// <summary>What the page of events tells of one.</summary>
/// <param name="Title">Its name.</param>
/// <param name="Text">What one does there, in two lines.</param>
/// <param name="Field">Behind the picture; blue if null.</param>
/// <param name="Picture">Of the event.</param>
/// <param name="Plan">When it takes place. Until then it has no card.</param>
/// <param name="Open">Opens its popup.</param>
public sealed record EventCard(string Title, Func<string> Text, string? Field, Func<string> Picture, Func<EventPlan> Plan, Func<Task> Open)
{
    /// <summary>On which all is written.</summary>
    public string Plate { get; init; } = "event_card";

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

    /// <summary>How much waits there.</summary>
    public Func<int> Badge { get; init; } = () => 0;

    public bool IsOpen => Plan().IsOpen && ClosedToday() is null;

    /// <summary>That of an event in which something is collected.</summary>
    public static EventCard Of(CollectEventController target, string title, Func<string> text, string? field, Func<string> picture, PopupKind<object?, bool> popup) =>
        new(title, text, field, picture, () => target.Plan, () => CollectEventPopup.Open(popup))
        {
            Pause = () => target.GetCurrentStatus() == CollectEventController.Status.CLEAR ? Director.TomorrowTimerKey : null,
            Progress = () => (target.CurrentProgress, target.GoalCount),
            Prize = () => EventPictures.OfPrize(target),
            Badge = () => target.HasReward ? 1 : 0,
        };
}
