namespace Dovudaz;

/// <summary>
/// Moves the camera to the next section of a tall level when the goals of the current one are met. In sections of type
/// <see cref="CameraType.CHASE_MISSION"/>, the camera moves on to the next entity that a goal still needs.
/// </summary>
public class CameraMoveStep : AfterMatchStep
{
    private const int BoardWidth = 9;
    private const int BoardHeight = 9;

    public override bool IsValidForStep(IPlayGameController controller) => CameraGlobalSetting.SectionsOf(controller) is { Count: > 0 };

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (controller.IsMissionCompleted() || controller.GetAllowedMove() < 1) return StepResult.FINISHED;
        if (CameraGlobalSetting.SectionsOf(controller) is not { Count: > 0 } sections) return StepResult.FINISHED;

        if (controller.CurrentCameraDetailParameter is not { } current) controller.ChangeCamera(sections[0]);
        else if (current.IsDone(controller) && sections.IndexOf(current) is >= 0 and var index && index + 1 < sections.Count)
            controller.ChangeCamera(sections[index + 1]);

        await MoveToNextCamera(controller, controller.CurrentCameraDetailParameter!);
        return StepResult.FINISHED;
    }

    public static Direction GetMoveDirection(CameraDetailParameter current, CameraDetailParameter next) =>
        next.InitialX.Min > current.InitialX.Min ? Direction.RIGHT
        : next.InitialX.Min < current.InitialX.Min ? Direction.LEFT
        : next.InitialY.Min > current.InitialY.Min ? Direction.UP
        : next.InitialY.Min < current.InitialY.Min ? Direction.DOWN
        : Direction.NONE;

    private static Task MoveToNextCamera(IPlayGameController controller, CameraDetailParameter section)
    {
        if (section.CameraType == CameraType.CHASE_MISSION)
        {
            (section.X, section.Y) = FindWindow(controller, section);
            controller.ChangeCamera(section);
        }

        return controller.OnChangeCamera(section.CreateBoardArea(), withAnimation: true);
    }

    private static (MinMax X, MinMax Y) FindWindow(IPlayGameController controller, CameraDetailParameter section)
    {
        var isRow = section.SearchDirection is SearchDirection.DOWN_TO_TOP or SearchDirection.TOP_TO_DOWN;
        var isUpward = section.SearchDirection is SearchDirection.DOWN_TO_TOP or SearchDirection.LEFT_TO_RIGHT;
        var (range, size) = isRow ? (section.InitialY, BoardHeight) : (section.InitialX, BoardWidth);
        var lines = controller.Tiles.Where(tile => (isRow ? section.X.Contains(tile.X) : section.Y.Contains(tile.Y)) && HoldsGoal(section, tile))
            .Select(tile => isRow ? tile.Y : tile.X).Where(range.Contains).ToList();

        var low = isUpward
            ? (lines.Count > 0 ? lines.Min() : range.Max) - section.Offset
            : (lines.Count > 0 ? lines.Max() : range.Min) + section.Offset - size + 1;
        low = Math.Min(Math.Max(low, range.Min), range.Max - size + 1);
        var window = new MinMax(low, low + size - 1);
        return isRow ? (section.X, window) : (window, section.Y);
    }

    private static bool HoldsGoal(CameraDetailParameter section, Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (section.Missions.Exists(mission => mission?.IsValid(tile, entity) == true && mission.GetRemainCount(tile.Controller) > 0)) return true;
        }

        return false;
    }
}
