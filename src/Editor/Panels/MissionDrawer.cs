using System.Globalization;
using Custom;

namespace Dovudaz.View;

/// <summary>Row for a goal, with its kind and the number to reach. If the level has a goal that isn't in the game's list, the row offers it as well.</summary>
internal sealed class MissionDrawer
{
    private const float DropDownWidth = 204;

    private readonly EditInspector _inspector;
    private readonly List<Mission?> _missions;
    private readonly int _missionIndex;
    private readonly Func<IReadOnlyList<Tile>> _tiles;
    private readonly List<Mission?> _offers;

    /// <param name="missions">Goals of the level, or of one of its sections.</param>
    /// <param name="missionIndex">Index of the goal in this list.</param>
    /// <param name="tiles">Returns the tiles whose entities count for the goal.</param>
    public MissionDrawer(EditInspector inspector, List<Mission?> missions, int missionIndex, Func<IReadOnlyList<Tile>> tiles)
    {
        _inspector = inspector;
        _missions = missions;
        _missionIndex = missionIndex;
        _tiles = tiles;
        _offers = [.. GoalRows.Make(Level.Initializer).Select(row => row.Mission).DistinctBy(GoalNames.Of)];
        if (SelectedIndex < 0) _offers.Add(Mission);
        string[] names = [.. _offers.Select(GoalNames.Of)];
        var count = Custom.Cells.Number(GetCurrentGoalCount, number => Write(() => SetMissionCount(number)))
            .Or(Custom.Cells.Calculated(CountText), IsAutoCalculated)
            .Or(Custom.Cells.LiveText(CountText, align: Align.Center, isStrong: () => true), () => IsShowCurrentCount(Mission));
        var auto = Custom.Cells.CheckBox("auto", IsAutoCalculated, isOn => Write(() => SetAutoCalculated(isOn)))
            .Or(Custom.Cells.Caption("there now"), () => IsShowCurrentCount(Mission));
        Cells =
        [
            Custom.Cells.DropDown(names, () => SelectedIndex, Select, DropDownWidth, IconOf),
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

    private int SelectedIndex => _offers.FindIndex(offer => offer is null ? Mission is null : offer.CompareTo(Mission) == 0);

    private IGoal? Goal => Mission?.GetParameter() as IGoal;

    /// <summary>Returns whether the level sets the number to reach.</summary>
    public static bool IsShowMissionCount(Mission? mission) => mission?.GetParameter() is IGoal;

    /// <summary>Returns whether the goal is to remove all entities of a kind. The row then shows their current number.</summary>
    public static bool IsShowCurrentCount(Mission? mission) => mission is EliminateEntityMission;

    private int GetCurrentGoalCount() => Mission?.GetRemainCount(Level) ?? 0;

    private string CountText() => GetCurrentGoalCount().ToString(CultureInfo.InvariantCulture);

    private bool IsAutoCalculated() => Goal?.AutoCalculated == true;

    private void SetAutoCalculated(bool value) => Goal!.AutoCalculated = value;

    private void SetMissionCount(int count) => Goal!.Goal = count;

    private void Select(int offer) => Write(() => Mission = GetMissionFromIndex(offer));

    private Mission? GetMissionFromIndex(int offer)
    {
        var mission = _offers[offer]?.Clone();
        mission?.AfterInitialize(Level, _tiles());
        // The number to reach is at least 1. A goal of 0 would be reached at once.
        if (mission?.GetParameter() is IGoal { Goal: 0 } goal)
            goal.Goal = Math.Max(1, (mission as MissionWithGoal<GoalParameter>)?.GetAutoCalculatedGoalCount(Level) ?? 0);
        return mission;
    }

    private Thing? IconOf(int offer, Box place) => _offers.ElementAtOrDefault(offer) is { } mission ? PieceIcon.Of(mission, Level, place).Thing : null;

    private void Write(Action change)
    {
        change();
        _inspector.Modified = true;
    }
}
