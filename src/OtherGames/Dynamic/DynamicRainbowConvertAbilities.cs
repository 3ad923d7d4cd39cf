/*
 * Turns a merge of a rainbow and a special piece into a chain of conversions. Run brings the
 * partner's piece to the merge tile, then SendBeams locks each tile of the search and calls
 * Convert on it; when the beams end, the locked tiles are unlocked and hit. Subclasses choose the
 * kind of piece through entityIndex and can adjust it in CreateEntity.
 */
namespace Dovudaz;

/// <summary>
/// Ability of a rainbow merged with a special piece: turns all normal pieces of one color into such special pieces, including
/// those that fall in later, and then activates them.
/// </summary>
/// <param name="entityIndex">Kind of special piece to create.</param>
public abstract class DynamicRainbowConvertAbility(EntityIndex entityIndex) : DynamicRainbowAbility(splashOnActivatedTile: false)
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => RainbowConvertAbility.CanConvert(controller, targets);

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var partner, var rainbow, ..]) return;

        TileOnActivated = center;
        var color = RainbowConvertAbility.GetTargetColor(controller, partner);
        var newColor = partner.CanSingleTouchActivation() ? ColorIndex.NO_COLOR : color;
        MergeSpread(partner.HasSpread() || rainbow.HasSpread());
        rainbow.DestroyEntity(Layer.PIECE);
        // The search below reads center.Piece, so the partner's piece has to be on the merge tile
        // by then. If the merge happened on the partner's own tile, it is already there.
        if (center != partner) center.ChangeEntity(controller, partner, Layer.PIECE);

        center.LockDrop();
        var tiles = RainbowConvertAbility.GetStrategy(controller).EnumerateAffectedTiles(controller, center.Piece!, color);
        foreach (var tile in await SendBeams(controller, tiles, Convert))
        {
            tile.UnlockRainbow();
            tile.HitWithValidator(controller, HitType.RAINBOW_CONVERT, this, HasSpread, new DestroyPieceHitValidator());
        }

        center.UnlockDrop();

        void Convert(Tile tile, bool isConvert)
        {
            // A tile with isConvert false keeps its piece but is still locked and hit at the end,
            // as is one for which CreateEntity returns null.
            if (!isConvert || CreateEntity(controller, newColor) is not { } piece) return;

            piece.OnCreateInGame(controller);
            RainbowConvertAbility.Convert(controller, tile, piece, ignoreMission: newColor != ColorIndex.NO_COLOR).Forget();
        }
    }

    protected virtual Entity? CreateEntity(IPlayGameController controller, ColorIndex color)
    {
        var piece = controller.CreateEntity(entityIndex);
        if (piece is IColor colored) colored.Color = color;
        return piece;
    }
}

public class DynamicRainbowBombAbility() : DynamicRainbowConvertAbility(EntityIndex.BOMB_PIECE);

public class DynamicRainbowFlyAwayAbility() : DynamicRainbowConvertAbility(EntityIndex.FLY_AWAY_PIECE);

public class DynamicRainbowLineAbility() : DynamicRainbowConvertAbility(EntityIndex.LINE_PIECE)
{
    protected override Entity? CreateEntity(IPlayGameController controller, ColorIndex color)
    {
        // The upper bound is exclusive, so the direction is 0 or 1.
        var direction = (LineDirection)controller.Random.Next(0, 2);
        var piece = base.CreateEntity(controller, color);
        if (piece is LinePiece line) line.LineDirection = direction;
        return piece;
    }
}
