/*
 * Stacks the cheats from top to bottom, with _y as the running position of the next section. The
 * base constructor needs the total height before any control exists, so HeightFor adds up in
 * advance what the constructor body will use; a change to one has to be made in the other. The
 * cheats of the screen are fetched once and passed on, so that both count the same list. Cheats of
 * the screen and the editor go through Leave, while gifts keep the panel open and report in
 * _status.
 */
using HeartSystem;
using VelModule.ContentBundleManager;

namespace VelModule.Probeboard;

/// <summary>Tab with cheats for progress and settings, and those of the open screen.</summary>
public sealed class CheatView : ProbeboardView
{
    private const float HeadHeight = 44, Gap = 14;
    private const int PerRow = 3;
    /// <summary>
    /// Step is the button width plus the gap, 200 + 14. The third column starts at 428 and ends at
    /// 628, the width of the tab.
    /// </summary>
    private const float ButtonWidth = 200, Step = 214;

    /// <summary>
    /// The index in this list is the value stored in Define.FixedDifficulty, from 0 for Default to
    /// 3 for Hard, so a new order would change the meaning of each choice.
    /// </summary>
    private static readonly string[] Difficulties = ["Default", "Easy", "Normal", "Hard"];

    /// <summary>
    /// IsOn is read once for each switch, when the tab is built; Set runs when the tester changes
    /// the box. A switch whose name says the opposite of its setting has to negate in both
    /// functions.
    /// </summary>
    private static readonly (string Name, Func<bool> IsOn, Action<bool> Set)[] Switches =
    [
        ("Slow merges", () => GameParametersManager.TestMergeDelay, on => GameParametersManager.TestMergeDelay = on),
        ("Log touches", () => TouchLogger.IsOn, CheatManager.LogTouches),
        ("Log the board", () => EditorLogger.EnableLog, CheatManager.LogBoard),
        ("Test levels", () => ContentUpdate.UseTestLevelData, on => ContentUpdate.UseTestLevelData = on),
        ("Play without lives", () => !HeartManager.UseHeartSystem, on => HeartManager.UseHeartSystem = !on),
        ("Repeat lessons", () => Define.AlwaysShowTutorial, on => Define.AlwaysShowTutorial = on),
        ("Tickets today", () => GoldTicketManager.TestGoldTicket, on => GoldTicketManager.TestGoldTicket = on),
        ("Fruit day today", () => CandyDayManager.TestCandyDay, on => CandyDayManager.TestCandyDay = on),
    ];

    private readonly Label _status;
    private float _y;

    public CheatView() : this([.. CheatManager.GetCheatInfos()]) { }

    private CheatView(IReadOnlyList<CheatInfo> screenCheats) : base("CheatView", HeightFor(screenCheats.Count))
    {
        if (Navigation.IsOnMap)
        {
            Write("On the level map", 0, _y, 170, 22);
            Write($"Version {LevelFiles.Version} of the levels{(ContentUpdate.Progress is { } progress ? $", {progress} loaded" : "")}",
                190, _y, Width - 190, 18, Quiet);
            Add(new LevelPageCheatView(_y + HeadHeight).Thing);
            _y += HeadHeight + LevelPageCheatView.Height + Gap;
        }

        // The inner cheat.Method belongs to the entry from the list, not to the copy made by
        // "with", so the wrapper doesn't call itself.
        AddButtons("On this screen", [.. screenCheats.Select(cheat => cheat with { Method = () => Leave(cheat.Method) })], DescribeScreen());
        // The remark next to this title starts empty and later shows the result of a gift or of a
        // deleted key.
        _status = AddButtons("Gifts", [.. CheatManager.Gifts.Select(gift => gift with { Method = () => Give(gift) })]);
        for (var i = 0; i < Switches.Length; i++)
            AddCheck(Switches[i].Name, i % PerRow * Step, _y + i / PerRow * (RowHeight + Gap), 150, Switches[i].IsOn(), Switches[i].Set);
        _y += HeightOfSwitches;
        Write("Difficulty", 0, _y, 190);
        AddDropDown(Step, _y, ButtonWidth, Difficulties, Define.FixedDifficulty, difficulty => Define.FixedDifficulty = difficulty);
        var key = AddField("", Step, _y + RowHeight + Gap, ButtonWidth);
        Write("Delete stored key", 0, _y + RowHeight + Gap, ButtonWidth);
        // A button is 6 higher than a row (48 against 42), so it starts 3 higher to be centered on
        // it.
        AddButton("Delete", 2 * Step, _y + RowHeight + Gap - 3, ButtonWidth, () => DeleteStoredValue(key.Text));
        if (ProbeboardManager.Instance.OpenEditor is { } openEditor)
            AddButton("Level editor", 2 * Step, _y - 3, ButtonWidth, () => Leave(() => Open(openEditor)));
    }

    /// <summary>
    /// Rounds up to full rows: 8 switches in rows of 3 give (8 + 2) / 3 = 3 rows, and 3 * 56 = 168.
    /// </summary>
    private static float HeightOfSwitches => (Switches.Length + PerRow - 1) / PerRow * (RowHeight + Gap);

    /// <summary>
    /// The last two rows are the difficulty and the stored key, with one gap between them.
    /// </summary>
    private static float HeightFor(int screenCheats) =>
        (Navigation.IsOnMap ? HeadHeight + LevelPageCheatView.Height + Gap : 0) + HeightOf(screenCheats) + HeightOf(CheatManager.Gifts.Count)
        + HeightOfSwitches + 2 * RowHeight + Gap;

    /// <summary>
    /// Four buttons need two rows: 44 + 2 * 56 + 14 = 170. With no buttons, the title and the gap
    /// still take 58.
    /// </summary>
    private static float HeightOf(int buttons) => HeadHeight + (buttons + PerRow - 1) / PerRow * (ButtonHeight + 8) + Gap;

    /// <summary>Closes the panel before the action, because the game gets no input while the panel is open.</summary>
    private static void Leave(Action then)
    {
        ProbeboardManager.Instance.CloseProbeboard();
        then();
    }

    /// <summary>Opens the editor with the current level. Leaving that level costs the tester nothing.</summary>
    private static void Open(Action<int> editor)
    {
        // Read before the level is cancelled, so that the editor gets the number whatever
        // CancelLevel does to the journal. Outside a level, the next level is used.
        var level = LevelJournal.Current.Level ?? Navigation.NextLevel;
        LevelJournal.Current.CancelLevel();
        editor(level);
    }

    private static string DescribeScreen() =>
        LevelJournal.Current.Level is { } level ? FailCountForDisplayManager.GetText(level) : "In a level, buttons here win it, lose it or skip it.";

    private void Give(CheatInfo gift)
    {
        gift.Method();
        _status.Text = $"Done: {gift.ButtonName}";
    }

    private void DeleteStoredValue(string key)
    {
        // Has to be asked before the deletion, or the message could not tell a deleted key from an
        // unknown one.
        var exists = Preferences.Current.HasKey(key);
        Preferences.Current.DeleteKey(key);
        Preferences.Current.Save();
        _status.Text = exists ? $"Deleted: {key}" : $"There is no key \"{key}\"";
    }

    /// <returns>Label with the remark next to the title.</returns>
    private Label AddButtons(string title, IReadOnlyList<CheatInfo> cheats, string remark = "")
    {
        Write(title, 0, _y, 160, 22);
        var label = Write(remark, 170, _y, Width - 170, 18, Quiet);
        for (var i = 0; i < cheats.Count; i++)
            AddButton(cheats[i].ButtonName, i % PerRow * Step, _y + HeadHeight + i / PerRow * (ButtonHeight + 8), ButtonWidth, cheats[i].Method);
        _y += HeightOf(cheats.Count);
        return label;
    }
}
