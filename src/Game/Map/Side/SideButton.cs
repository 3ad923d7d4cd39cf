namespace Custom;

/// <summary>An offer or an event that has its button at the side of the map.</summary>
/// <param name="Name">The name of the button's thing.</param>
/// <param name="Picture">The picture on the button.</param>
/// <param name="Text">Below it: a name, or the time that is left.</param>
/// <param name="IsShown">Asked now and then: the button comes and goes by itself.</param>
/// <param name="Open">Opens its popup.</param>
internal sealed record SideButton(string Name, Func<string> Picture, Func<string> Text, Func<bool> IsShown, Func<Task> Open)
{
    /// <summary>How much waits behind it.</summary>
    public Func<int> Badge { get; init; } = () => 0;

    /// <summary>Nothing else leads there: it has its place before those that can also be reached from the page of events or the shop.</summary>
    public bool IsOnlyWay { get; init; }

    /// <summary>What is collected behind it, and flies in.</summary>
    public Func<CollectEventController?> Target { get; init; } = () => null;

    /// <summary>The picture of that.</summary>
    public Func<string> Sign { get; init; } = Picture;

    /// <summary>How far the player is: the button has a gauge for that.</summary>
    public Func<(int Count, int Goal)>? Progress { get; init; }

    /// <summary>On a red ribbon over its corner: how good the offer is.</summary>
    public string Ribbon { get; init; } = "";

    /// <summary>The button of an event.</summary>
    public static SideButton Of(GameEvent one) => new(one.Name, one.Face, one.Caption, one.HasButton ?? (() => one.IsOpen), () => OpenEvent(one))
    {
        Badge = one.Badge, Target = () => one.Target, Sign = one.Sign, Progress = one.Progress,
    };

    // Where all is done for today, the page of events tells how long.
    private static Task OpenEvent(GameEvent one) =>
        one.Target?.GetCurrentStatus() == EventController.Status.CLEAR ? LevelPage.MoveTo(LevelPageMenu.TYPE.EVENT) : LevelPage.Open(one);
}
