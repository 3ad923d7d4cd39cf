/*
 * Selects the playing tiles whose piece matches `Color`, wherever the start tile is;
 * HitAbility.Run then hits them. Set `Color` before the run, since it isn't read from the start
 * tile.
 */
namespace Dovudaz;

public class HitSameColorAbility : HitAbility, IColor
{
    public virtual ColorIndex Color { get; set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        base.CanUseAbility(controller, targets) && targets[0].Piece is IColor;

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile) =>
        controller.PlayingTiles.FindAll(tile => tile.Piece is { } piece && CanHit(piece));

    private bool CanHit(Entity piece) =>
        piece is IColor colored && colored.Color == Color && piece.CanDestroy() && piece.CanMove()
        && piece.Index != EntityIndex.FILL_COLOR_PIECE;
}
