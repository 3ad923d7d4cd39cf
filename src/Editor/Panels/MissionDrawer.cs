using System.Globalization;
using Custom;

namespace Dovudaz.View;

/// <summary>A row for a goal: which one it is, and how many of it. A goal that isn't in the game's list stays as it is.</summary>
internal sealed class MissionDrawer
{
    private const float PickWidth = 204;

    private readonly EditInspector _inspector;
    private readonly List<Mission?> _missions;
    private readonly int _missionIndex;
    private readonly Func<IReadOnlyList<Tile>> _tiles;
    private readonly List<Mission?> _offers;

    /// <param name="inspector">Whose level it belongs to.</param>
    /// <param name="missions">The goals of the level, or of a part of it.</param>
    /// <param name="missionIndex">Its place among them.</param>
    /// <param name="tiles">The tiles on which it counts.</param>
    public MissionDrawer(EditInspector inspector, List<Mission?> missions, int missionIndex, Func<IReadOnlyList<Tile>> tiles)
    {
        (_inspector, _missions, _missionIndex, _tiles) = (inspector, missions, missionIndex, tiles);
        _offers = [.. GoalRows.Make(Level.Initializer).Select(row => row.Mission).DistinctBy(GoalNames.Of)];
        if (Place < 0) _offers.Add(Mission);
        string[] names = [.. _offers.Select(GoalNames.Of)];
        var count = Custom.Cells.Number(GetCurrentGoalCount, number => Write(() => SetMissionCount(number)))
            .Or(Custom.Cells.Given(CountText), IsAutoCalculated)
            .Or(Custom.Cells.Told(CountText, align: Align.Center, isStrong: () => true), () => IsShowCurrentCount(Mission));
        var auto = Custom.Cells.Tick("auto", IsAutoCalculated, isOn => Write(() => SetAutoCalculated(isOn)))
            .Or(Custom.Cells.Words("there now"), () => IsShowCurrentCount(Mission));
        Cells =
        [
            Custom.Cells.Pick(names, () => Place, Choose, PickWidth, SignOf),
            count.When(() => IsShowMissionCount(Mission) || IsShowCurrentCount(Mission)),
            auto.When(() => IsShowMissionCount(Mission) || IsShowCurrentCount(Mission)),
        ];
    }

    public IReadOnlyList<PanelCell> Cells { get; }

    private EditGameController Level => _inspector.EditGameController;

    private Mission? Mission
    {
        get => _missions[_missionIndex];
        set => _missions[_missionIndex] = value;
    }

    private int Place => _offers.FindIndex(offer => offer is null ? Mission is null : offer.CompareTo(Mission) == 0);

    private IGoal? Goal => Mission?.GetParameter() as IGoal;

    /// <summary>The level says how many.</summary>
    public static bool IsShowMissionCount(Mission? mission) => mission?.GetParameter() is IGoal;

    /// <summary>All that are there, however many.</summary>
    public static bool IsShowCurrentCount(Mission? mission) => mission is EliminateEntityMission;

    private int GetCurrentGoalCount() => Mission?.GetRemainCount(Level) ?? 0;

    private string CountText() => GetCurrentGoalCount().ToString(CultureInfo.InvariantCulture);

    private bool IsAutoCalculated() => Goal?.AutoCalculated == true;

    private void SetAutoCalculated(bool value) => Goal!.AutoCalculated = value;

    private void SetMissionCount(int count) => Goal!.Goal = count;

    private void Choose(int offer) => Write(() => Mission = GetMissionFromIndex(offer));

    private Mission? GetMissionFromIndex(int offer)
    {
        var mission = _offers[offer]?.Clone();
        mission?.AfterInitialize(Level, _tiles());
        // With 0 it would be reached at once.
        if (mission?.GetParameter() is IGoal { Goal: 0 } goal)
            goal.Goal = Math.Max(1, (mission as MissionWithGoal<GoalParameter>)?.GetAutoCalculatedGoalCount(Level) ?? 0);
        return mission;
    }

    private Thing? SignOf(int offer, Box place) => _offers.ElementAtOrDefault(offer) is { } mission ? PieceSign.Of(mission, Level, place).Thing : null;

    private void Write(Action change)
    {
        change();
        _inspector.Modified = true;
    }
}
