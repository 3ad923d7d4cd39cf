namespace Dovudaz;

/// <summary>
/// A rainbow merged with a special piece turns the normal pieces of one colour into such pieces, also those that fall in
/// meanwhile, and then sets all of them off.
/// </summary>
/// <param name="entityIndex">The special piece that it makes.</param>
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
        if (center != partner) center.ChangeEntity(controller, partner, Layer.PIECE);

        center.LockDrop();
        var tiles = RainbowConvertAbility.GetStrategy(controller).EnumerateAffectedTiles(controller, center.Piece!, color);
        foreach (var tile in await Catch(controller, tiles, Convert))
        {
            tile.UnlockRainbow();
            tile.HitWithValidator(controller, HitType.RAINBOW_CONVERT, this, HasSpread, new DestroyPieceHitValidator());
        }

        center.UnlockDrop();

        void Convert(Tile tile, bool isConvert)
        {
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
        var direction = (LineDirection)controller.Random.Next(0, 2);
        var piece = base.CreateEntity(controller, color);
        if (piece is LinePiece line) line.LineDirection = direction;
        return piece;
    }
}
