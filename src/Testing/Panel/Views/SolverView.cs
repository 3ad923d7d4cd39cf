/*
 * Edits the settings in SolverForm and SolverConfigHelper, runs SolverManager with them and lists
 * its records. The constructor builds the controls for one state, running or not, and remembers it
 * in _wasActive. OnUpdate asks for a refresh of the panel when the manager's state differs from
 * that, and otherwise updates the texts, the bar and the list after the number of games has
 * changed. Start is static and needs no open tab: it reads the form, stores it and leaves the run
 * to Play, which saves a chart at the end.
 */
using System.Globalization;
using VelModule.GoogleSpreadSheet;

namespace VelModule.Probeboard;

/// <summary>Tab that starts the solver, shows its progress, and lists how often each level was won.</summary>
public sealed class SolverView : ProbeboardView
{
    private const float HeaderTop = 476, ListTop = 520;
    private const float RecordHeight = 44, Gap = 6;
    private const int MaxRows = 9; // max number of results that are visible without scrolling
    private const float MinMoves = 0.5f, MaxMoves = 5; // limits for the factor by which the allowed moves are multiplied
    private const int MaxLevels = 100; // max number of levels in the list of results

    private static readonly int[] Speeds = [1, 3, 10];

    /// <summary>
    /// The position in the list is the index in the drop-down. IsSelected ignores the depth of
    /// "Hints", and RateBy stores it all the same.
    /// </summary>
    private static readonly (string Name, ScoreStrategy Strategy, int Depth)[] Ratings =
    [
        ("Hints", ScoreStrategy.HintBased, 1), ("One move ahead", ScoreStrategy.Simulation, 1),
        ("Two moves ahead", ScoreStrategy.Simulation, 2), ("Three moves ahead", ScoreStrategy.Simulation, 3),
    ];

    // Ways to select a move. Mean and deviation describe the selected move's place among all moves, from 0 (worst) to 1 (best).
    private static readonly (string Name, PickStrategy Strategy, float Mean, float Deviation)[] Picks =
    [
        ("Best move", PickStrategy.PickBest, 1, 0), ("Like a person", PickStrategy.PickWithTable, 0.95f, 0.05f),
        ("Average move", PickStrategy.PickWithTable, 0.5f, 0.1f),
    ];

    /// <summary>
    /// The height is taken from the number of records at the time the tab is created; later calls
    /// of Fill change only the rows.
    /// </summary>
    private readonly RowList _results = new(At(0, ListTop, Width, ListHeight), Gap, Style);
    private readonly Label _title;
    private readonly Label _status;
    private readonly Label _count;
    private readonly Thing _bar;
    private readonly bool _wasActive = Manager.IsActive;
    private int _shownGames = -1;

    /// <summary>
    /// Without records the tab ends where the list's header would start. With 4 records it is 520 +
    /// 4 * 50 = 720 high, and from 9 on it stays at 970.
    /// </summary>
    public SolverView() : base("SolverView", Manager.Records.Count > 0 ? ListTop + ListHeight : HeaderTop)
    {
        AddSetting();
        AddFrame(264, 146);
        Add(new Thing("Robot", At(20, 282, 52, 52), new Image("sign_solver") { Shape = ImageShape.Fitted }));
        _title = Write("", 86, 274, 380, 22);
        _status = Write("", 86, 304, 400, 18, Quiet);
        // Neither button refreshes the tab itself; OnUpdate notices that the manager has started
        // or stopped.
        if (_wasActive) AddButton("Stop", 498, 286, 112, Manager.StopSolver, "edit_button_red");
        else AddButton("Play", 498, 286, 112, Start, "edit_button_green");
        _bar = new("Done", Box.Left(0, 24), new Image("edit_bar_fill"));
        // With the pivot at the left edge, a greater width extends the bar only to the right.
        _bar.Box!.Pivot = new(0, 0.5f);
        _count = new("", 18, GameText.OnGreen);
        Add(new Thing("Bar", At(18, 364, Width - 36, 24), new Image("edit_bar")) { _bar, new Thing("Count", Box.Fill(), _count) });

        Write("Speed", 0, 426, 80, style: Quiet);
        for (var i = 0; i < Speeds.Length; i++)
        {
            // Each click handler needs its own copy. The loop variable is shared and would be 3,
            // past the end of Speeds, by the time of a click.
            var speed = Speeds[i];
            AddButton($"{speed}x", 92 + i * 76, 422, 70, () => SetSpeed(speed), World.Current.TimeScale == speed ? "edit_button_green" : "edit_button");
        }

        AddCheck("Show the board", 360, 426, 200, SolverConfigHelper.WithView, on => SolverConfigHelper.WithView = on);
        if (Manager.Records.Count > 0)
        {
            foreach (var (title, x) in (ReadOnlySpan<(string, float)>)[("Level", 0), ("Won", 92), ("Moves left", 420), ("Stars", 530)])
                Write(title, x, HeaderTop, 110, 18, Quiet);
            Add(_results.Thing);
        }

        UpdateProgress();
    }

    private static float ListHeight => Math.Min(MaxRows, Manager.Records.Count) * (RecordHeight + Gap);

    /// <summary>
    /// The board can be shown only when nothing else is in its place: the map is open and no popup
    /// covers it.
    /// </summary>
    private static bool CanWatch => Navigation.IsOnMap && PopupManager.CurrentPopup is null;

    private static SolverManager Manager => SolverManager.Instance;

    private static SolverForm Form => Singleton<SolverForm>.Instance;

    protected override void OnUpdate()
    {
        // A refresh replaces the need for new labels, so only one of the two happens.
        if (Manager.IsActive != _wasActive) Thing.FindAbove<ProbeboardObject>()?.Refresh();
        else if (_shownGames != Manager.GamesPlayed) UpdateProgress();
    }

    private void AddSetting()
    {
        Write("Levels", 0, 0, 80, style: Quiet);
        Write("Games for each", 336, 0, 150, style: Quiet);
        Write("Sheet", 0, 208, 80, style: Quiet);
        AddField(Form.Levels, 92, 0, 206, changed: text => Form.Levels = text);
        AddField(Form.Games, 532, 0, 96, char.IsAsciiDigit, text => Form.Games = text, isCentered: true);
        // During a run the form may already name the next sheet, because Start has raised the job
        // number, so the manager's name is shown.
        AddField(_wasActive ? Manager.SheetName : Form.Sheet, 92, 208, Width - 92, changed: text => Form.Sheet = text);
        AddCheck("Random selection", 0, 52, 230, Form.IsRandom, on => Form.IsRandom = on);
        // Maps 0 to 1 onto 1 to 100 and stores the result while making the label. A value of 0.25
        // gives 24.75, rounded to 25, and so a count of 26.
        AddSlider(336, 52, 220, (Form.RandomCount - 1) / 99f, value => $"{Form.RandomCount = 1 + (int)MathF.Round(value * 99)}");
        AddCheck("Next level after a win", 0, 104, 230, Form.Advances, on => Form.Advances = on);
        Write("Moves", 336, 104, 70, style: Quiet);
        AddSlider(410, 104, 146, (Form.Moves - MinMoves) / (MaxMoves - MinMoves), value =>
        {
            // Rounds to tenths: 0.25 gives 0.5 + 0.25 * 4.5 = 1.625, which becomes 1.6.
            Form.Moves = MathF.Round((MinMoves + value * (MaxMoves - MinMoves)) * 10) / 10;
            return string.Create(CultureInfo.InvariantCulture, $"x{Form.Moves:0.0}");
        });
        Write("Plays by", 0, 156, 90, style: Quiet);
        AddDropDown(92, 156, 172, Array.ConvertAll(Ratings, rating => rating.Name), Array.FindIndex(Ratings, IsSelected), RateBy);
        // The index is cast to MoveStrategy and back, so the two texts must stay in the order of
        // that enum's values.
        AddDropDown(
            274, 156, 172, ["When pieces rest", "At any time"], (int)SolverConfigHelper.MoveStrategy,
            selected => SolverConfigHelper.MoveStrategy = (MoveStrategy)selected);
        AddDropDown(456, 156, 172, Array.ConvertAll(Picks, pick => pick.Name), Array.FindIndex(Picks, IsSelected), PickBy);
        // Added after the settings and as high as all their rows, 208 + 42, so that nothing can be
        // changed during a run.
        if (_wasActive) AddDisabledCover(0, 208 + RowHeight);
    }

    /// <summary>
    /// Simulations differ only in depth, so it has to match too. If no entry fits, FindIndex
    /// returns -1.
    /// </summary>
    private static bool IsSelected((string, ScoreStrategy Strategy, int Depth) rating) =>
        rating.Strategy == SolverConfigHelper.ScoreStrategy
            && (rating.Strategy == ScoreStrategy.HintBased || rating.Depth == SolverConfigHelper.SimulationDimension);

    /// <summary>
    /// Two entries share PickWithTable and are told apart by their mean. Comparing floats exactly
    /// works for a mean that PickBy has copied from this table; the deviation is not compared.
    /// </summary>
    private static bool IsSelected((string, PickStrategy Strategy, float Mean, float) pick) =>
        pick.Strategy == SolverConfigHelper.PickStrategy && (pick.Strategy == PickStrategy.PickBest || pick.Mean == SolverConfigHelper.PickAIMean);

    /// <summary>
    /// The discard skips the name; strategy and depth are set together, so that they always form
    /// one entry of Ratings.
    /// </summary>
    private static void RateBy(int selected) => (_, SolverConfigHelper.ScoreStrategy, SolverConfigHelper.SimulationDimension) = Ratings[selected];

    private static void PickBy(int selected)
    {
        SolverConfigHelper.PickStrategy = Picks[selected].Strategy;
        SolverConfigHelper.PickAIMean = Picks[selected].Mean;
        SolverConfigHelper.PickAIDeviation = Picks[selected].Deviation;
    }

    private void AddSlider(float x, float y, float width, float value, Func<float, string> changed)
    {
        // This first call makes the initial text and also writes the rounded value back to the
        // form, before the tester moves the slider.
        var label = Write(changed(value), x + width + 12, y, 60);
        Add(new Slider(At(x, y, width), value, newValue => label.Text = changed(newValue), Style).Thing);
    }

    private static void SetSpeed(int speed)
    {
        World.Current.TimeScale = speed;
        // A static method has no tab to search upwards from, so the panel is found from the root.
        // The refresh moves the green color to the chosen speed.
        World.Current.Scenes.Persistent.Root.FindBelow<ProbeboardObject>()?.Refresh();
    }

    /// <summary>Starts the solver with the settings of the tab. The board is shown if the tester wants it and only the map is open.</summary>
    public static void Start()
    {
        // Must come before SaveForNextRun, which raises the job number in the default sheet name:
        // a run meant for #3 would otherwise be written to #4.
        var setting = Form.Read();
        Form.SaveForNextRun();
        var solver = SolverConfigHelper.GetSolver();
        var isVisible = SolverConfigHelper.WithView && CanWatch;
        // The panel is closed only for a visible board; otherwise it stays open and shows the
        // progress.
        if (isVisible) ProbeboardManager.Instance.CloseProbeboard();
        // The same solver object goes to the manager and to the board. Null means that no game is
        // shown. The task is not awaited, so Start returns while the run goes on.
        Play(setting, solver, isVisible ? new BoardSolver(new(solver, setting.AllowedMoveMultiplier)).Play : null).Forget();
    }

    private static async Task Play(SolverSetting setting, ISolver solver, WatchedGame? watched)
    {
        // With 8 processors 7 are used, and with one processor still 1.
        await Manager.StartSolver(setting, solver, watched, Math.Max(1, Environment.ProcessorCount - 1)); // leaves one core for the game
        // Reached only when the run has ended without an exception, so the chart covers the
        // records of the whole run.
        ResultChart.SaveBeside(new LocalSheets(ProbeboardManager.Instance.TablesFolder).FileOf(SolverManager.Document, setting.SheetName), Manager.Records);
    }

    /// <summary>
    /// The first case that applies wins: a run hides all other messages, and missing results matter
    /// more than the advice about the board.
    /// </summary>
    private string DescribeStatus() =>
        _wasActive ? Manager.TimeLeft ?? "Starting"
        : Manager.IsTableIncomplete ? "Some results are missing in the table. The log says why."
        : SolverConfigHelper.WithView && !CanWatch ? "To see the board, start on the map with no popup open."
        : $"The tables are saved in {FolderOf(SolverManager.Document)}.";

    private void UpdateProgress()
    {
        _shownGames = Manager.GamesPlayed;
        // At least 1, so that the division for the bar is defined before a number of games is
        // known.
        var (total, records) = (Math.Max(1, Manager.MaxGames), Manager.Records);
        // Records without a game are levels still to come, so this count serves as the number of
        // the current level.
        var started = records.Count(record => record.Games > 0);
        _title.Text = _wasActive
            ? $"Level {started} of {records.Count}"
            : records.Count > 0 ? $"{records.Sum(record => record.Won)} of {_shownGames} games won" : "The game can play automatically";
        _status.Text = DescribeStatus();
        _count.Text = records.Count > 0 ? $"{_shownGames} of {Manager.MaxGames} games" : "";
        _bar.Active = _shownGames > 0;
        // The full width is 628 - 36 = 592, so 30 of 120 games give 148. The limit of 1 keeps the
        // bar inside its frame.
        _bar.Box!.Size = new((Width - 36) * Math.Min(1, _shownGames / (float)total), 24);
        // RecordRow needs at least one game, so the others are left out. Reversing before Take
        // puts the last records on top and, with 120 of them, drops the first 20.
        _results.Fill(
            records.Where(record => record.Games > 0).Reverse().Take(MaxLevels).Select(record => new RecordRow(record, new(Width - 18, RecordHeight)).Thing));
    }
}
