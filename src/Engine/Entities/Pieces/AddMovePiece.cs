/*
 * Passes a hit on to TakeDamage if the piece is in the READY state, and ignores it otherwise.
 */
namespace Dovudaz;

/// <summary>A piece that gives the player extra moves when it is destroyed.</summary>
public class AddMovePiece : DurableEntity<DurabilityAndMoveParameter>
{
    public AddMovePiece(int durability, int move, int displayType = 0)
        : base(EntityIndex.ADD_MOVE_PIECE, Layer.PIECE, new() { Durability = durability, Move = move }, EntityRules.MovableBlocker,
            HitTypes.MatchOrRainbow) => DisplayType = displayType;

    public int Move => Parameter.Move;

    /// <summary>
    /// Builds the ability only now, so it uses the Move that the parameter holds at the time of
    /// destruction.
    /// </summary>
    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new AddMoveAbility(Move);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? TakeDamage() : HitResult.NONE;
}
