namespace Dovudaz;

/// <summary>Step that makes pieces invincible in every other turn.</summary>
public class CheckInvincibleChangeStep() : AfterMatchStep(EntityIndex.MOVABLE_TURN_INVINCIBLE_BLOCK_PIECE)
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return Finished;

        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.Piece is not MovableTurnInvincibleBlockerPiece piece) continue;

            piece.IsInvincible = !piece.IsInvincible;
            controller.OnChangeEntity(tile, piece);
        }

        return Finished;
    }
}

/// <summary>Step that heals pieces that were not hit during the turn.</summary>
public class CheckRegenerateStep() : AfterMatchStep(EntityIndex.REGENERATE_BLOCKER_PIECE)
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return Finished;

        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.Piece is RegenerateBlockerPiece piece && piece.Regenerate()) controller.OnChangeEntity(tile, piece);
        }

        return Finished;
    }
}
