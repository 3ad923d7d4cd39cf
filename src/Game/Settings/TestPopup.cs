using VelModule.ContentBundleManager;

namespace Custom;

/// <summary>Lets testers see at once what takes players weeks.</summary>
public sealed class TestPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(TestPopup), () => new TestPopup());

    private const float ButtonHeight = 70;
    private const float Gap = 14;

    private static readonly (string Name, Action Do)[] Trials =
    [
        ("An hour on", () => Travel(TimeSpan.FromHours(1))),
        ("A day on", () => Travel(TimeSpan.FromDays(1))),
        ("A week on", () => Travel(TimeSpan.FromDays(7))),
        ("A day back", () => Travel(TimeSpan.FromDays(-1))),
        ("Into a season", () => Travel(Season.NewSpring.Plan.From - DateTimeWrapper.Today)),
        ("Back to today", () => DeviceClock.TimeDiff = 0),
        ("Win 10 levels", () => Wallet.Gain(Items.LevelControl, PlayerInfo.HighestClearedLevelIndex + 11, "test")),
        ("A pass level", () => PremiumPassManager.AddStars(PremiumPassManager.MaxValuePerLevel)),
        ("100 in the pig", () => PiggyBankManager.AddCoin(100)),
        ("Fill all events", FillEvents),
        ("Test levels", () => ContentUpdate.UseTestLevelData = !ContentUpdate.UseTestLevelData),
        ("Slow merges", () => GameParametersManager.Instance.TestMergeDelay = !GameParametersManager.Instance.TestMergeDelay),
    ];

    private readonly Label _now = new("", 34, GameText.OnCream);

    private TestPopup()
    {
        var buttons = new Thing("Buttons", Box.Top(560, (ButtonHeight + Gap) * ((Trials.Length + 1) / 2), y: 150), new Grid(columns: 2, Gap));
        foreach (var (name, trial) in Trials) buttons.Add(new TextButton(ButtonStyle.Blue.Small, name, new(270, ButtonHeight), trial));
        Body.Add(new Panel(new(630, buttons.Box!.Size.Y + 190), new Thing("Now", Box.Top(560, 44, y: 86), _now), buttons) { Title = "Tests", Closes = () => Close() });
    }

    protected override bool HandleClickOutside => true;

    private static DeviceClock DeviceClock => GameLoop.Current.The<DeviceClock>();

    protected override void OnUpdate() => _now.Text = $"{DateTimeWrapper.Now:ddd d MMM yyyy, HH:mm}  ·  level {PlayerInfo.HighestClearedLevelIndex}";

    private static void Travel(TimeSpan span) => DeviceClock.TimeDiff += (long)span.TotalSeconds;

    // Those that take place now, but for the last piece.
    private static void FillEvents()
    {
        foreach (var one in CollectEventController.ManagedEvents)
        {
            one.OnGameStart();
            one.AddProgressInLevel(one.GoalCount - one.CurrentProgress - 1);
            one.BookProgress();
        }
    }
}
