namespace Dovudaz;

/// <summary>What becomes of climbers at the end of their column.</summary>
public interface IClimberHandleTopStrategy
{
    void HandleTopClimbers(IPlayGameController controller);
}

/// <summary>How climbers rise, walking down from the given ends of the columns.</summary>
public interface IClimberRiseStrategy
{
    List<Task> RiseClimbers(IPlayGameController controller, List<Tile> startTiles);
}

/// <summary>Which pieces turn into climbers.</summary>
public interface IClimberChangeStrategy
{
    List<Task> ChangeClimbers(IPlayGameController controller);
}

/// <summary>Lets climbers rise by a tile a turn, against the fall of the pieces.</summary>
public class CheckClimberStep(IClimberHandleTopStrategy? climberHandleTopStrategy = null,
    IClimberRiseStrategy? climberRiseStrategy = null, IClimberChangeStrategy? climberChangeStrategy = null) : AfterMatchStep(EntityIndex.CLIMBER_PIECE)
{
    private readonly IClimberRiseStrategy _riseStrategy = climberRiseStrategy ?? new ClimberRiseImpassableWallStrategy();
    private readonly IClimberChangeStrategy _changeStrategy = climberChangeStrategy ?? new ClimberChangePieceStrategy();

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        var starts = timePaused ? [] : controller.Tiles.FindAll(tile => tile.RiseDirectionTiles.Count == 0 || tile.HasCreator());
        if (starts.Count == 0) return StepResult.FINISHED;

        climberHandleTopStrategy?.HandleTopClimbers(controller);
        var rises = _riseStrategy.RiseClimbers(controller, starts);
        var changes = _changeStrategy.ChangeClimbers(controller); // sees the climbers where they have risen to
        await Task.WhenAll([.. rises, .. changes]);
        return StepResult.FINISHED;
    }
}

internal static class ClimberTile
{
    public static bool HasMovableClimber(this Tile tile) =>
        !tile.IsLocked() && tile.CanMove() && tile.Piece is not null && tile.HasEntity(EntityIndex.CLIMBER_PIECE);
}
