namespace Dovudaz;

/// <summary>Decides what happens to climbers at the top of their column.</summary>
public interface IClimberHandleTopStrategy
{
    void HandleTopClimbers(IPlayGameController controller);
}

/// <summary>Moves climbers up, against the direction in which pieces fall. Each column is processed from its top tile down.</summary>
public interface IClimberRiseStrategy
{
    List<Task> RiseClimbers(IPlayGameController controller, List<Tile> startTiles);
}

/// <summary>Decides which pieces turn into climbers.</summary>
public interface IClimberChangeStrategy
{
    List<Task> ChangeClimbers(IPlayGameController controller);
}

/// <summary>Moves climbers by one tile per turn, against the direction in which pieces fall.</summary>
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
        var changes = _changeStrategy.ChangeClimbers(controller); // only now, because the climbers have just moved other pieces
        await Task.WhenAll([.. rises, .. changes]);
        return StepResult.FINISHED;
    }
}

internal static class ClimberTile
{
    public static bool HasMovableClimber(this Tile tile) =>
        !tile.IsLocked() && tile.CanMove() && tile.Piece is not null && tile.HasEntity(EntityIndex.CLIMBER_PIECE);
}
