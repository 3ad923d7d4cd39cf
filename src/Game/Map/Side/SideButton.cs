namespace Custom;

/// <summary>An offer or an event that has its button at the side of the map.</summary>
/// <param name="Name">Of the button's thing.</param>
/// <param name="Picture">On the button.</param>
/// <param name="Text">Below it: a name, or the time that is left.</param>
/// <param name="IsShown">Asked now and then: the button comes and goes by itself.</param>
/// <param name="Open">Opens its popup.</param>
internal sealed record SideButton(string Name, Func<string> Picture, Func<string> Text, Func<bool> IsShown, Func<Task> Open)
{
    /// <summary>How much waits behind it.</summary>
    public Func<int> Badge { get; init; } = () => 0;

    /// <summary>On a red ribbon over its corner: how good the offer is.</summary>
    public string Ribbon { get; init; } = "";

    /// <summary>Counts with the player, and stays until he has taken the reward.</summary>
    public static SideButton Of(CollectEventController target, string name, PopupKind<object?, bool> popup) => new(
        name, () => EventPictures.Of(target), () => target.HasReward ? "Claim!" : $"{target.CurrentProgress}/{target.GoalCount}",
        () => target.HasReward || target.GetCurrentStatus() == CollectEventController.Status.NORMAL, () => CollectEventPopup.Open(popup))
    {
        Badge = () => target.HasReward ? 1 : 0,
    };
}
