namespace Custom;

/// <summary>A button at the side of the map, for an offer or an event.</summary>
/// <param name="Name">Name of the button's <see cref="Thing"/>.</param>
/// <param name="Picture">Name of the picture on the button.</param>
/// <param name="Text">Text below the button: a name or the time left.</param>
/// <param name="IsShown">Checked regularly, so that the button appears and disappears by itself.</param>
internal sealed record SideButton(string Name, Func<string> Picture, Func<string> Text, Func<bool> IsShown, Func<Task> Open)
{
    /// <summary>Number on the badge; 0 hides it.</summary>
    public Func<int> Badge { get; init; } = () => 0;

    /// <summary>No other button leads to this popup, so the button is shown even if its column has no room for all buttons.</summary>
    public bool IsOnlyWay { get; init; }

    /// <summary>The event whose collected items fly into the button; null if there is none.</summary>
    public Func<CollectEventController?> CollectController { get; init; } = () => null;

    /// <summary>Name of the picture of the collected items.</summary>
    public Func<string> Icon { get; init; } = Picture;

    /// <summary>Current and full value of the gauge on the button; null for no gauge.</summary>
    public Func<(int Count, int Goal)>? Progress { get; init; }

    /// <summary>Text on a red ribbon over the corner, such as "5X".</summary>
    public string Ribbon { get; init; } = "";

    public static SideButton Of(GameEvent gameEvent) => new(
        gameEvent.Name, gameEvent.ButtonIcon, gameEvent.Caption, gameEvent.HasButton ?? (() => gameEvent.IsOpen), () => OpenEvent(gameEvent))
    {
        Badge = gameEvent.Badge, CollectController = () => gameEvent.CollectController, Icon = gameEvent.Icon, Progress = gameEvent.Progress,
    };

    // When today's task is done, opens the event page, which shows the time until the next one.
    private static Task OpenEvent(GameEvent gameEvent) =>
        gameEvent.CollectController?.GetCurrentStatus() == EventController.Status.CLEAR
            ? LevelPage.MoveTo(LevelPageMenu.TYPE.EVENT)
            : LevelPage.Open(gameEvent);
}
