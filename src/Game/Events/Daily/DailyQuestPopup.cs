namespace Custom;

/// <summary>Shows today's task on a recipe board, with the days of the week below it.</summary>
public sealed class DailyQuestPopup : CollectEventPopup
{
    public static readonly PopupKind<bool> Kind = new(nameof(DailyQuestPopup), () => new DailyQuestPopup());

    private const int DaysInWeek = 7;

    private static readonly Color Done = Color.Parse("#8CDB4C"), Today = Color.Parse("#FFC83A"), Other = Color.Parse("#E8CDA0");

    private readonly Image _icon = new() { TakesTouches = false, Shape = ImageShape.Fitted };
    private readonly Image[] _days = [.. Enumerable.Range(0, DaysInWeek).Select(_ => new Image("weekday_dot") { TakesTouches = false })];

    private DailyQuestPopup() : base(DailyQuestManager.Instance)
    {
        var week = new Thing("Week", Box.Bottom(500, 60), new Row(gap: 16));
        for (var day = 0; day < DaysInWeek; day++)
            week.Add(
                new Thing("Day", new Box(52, 56), _days[day]) { new Thing("Name", Box.Fill(), new Label("MTWTFSS"[day..(day + 1)], 28, GameText.OnCream)) });
        Scene.Add(new Thing("Board", Box.Top(360, 270), new Image("quest_board")) { new Thing("Icon", new Box(150, 150, 0, 4), _icon) });
        Scene.Add(week);
    }

    protected override string Title => HaveEverSeen(GetName()) ? $"{DailyQuestManager.Instance.CurrentDay} Quest" : base.Title;

    protected override string Describe()
    {
        var quest = DailyQuestManager.Instance.GetCurrentQuest();
        var today = TimeHelper.DayOfWeekIndex(DailyQuestManager.Instance.CurrentDay);
        _icon.Picture = World.Pictures[quest.Icon];
        for (var day = 0; day < DaysInWeek; day++) _days[day].Tint = DailyQuestManager.Instance.WasDone(day) ? Done : day == today ? Today : Other;
        return quest.Description;
    }
}
