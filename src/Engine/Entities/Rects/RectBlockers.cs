namespace Dovudaz;

/// <summary>A large box that reacts only to direct hits from special pieces and boosters.</summary>
public class FixedSpecialRectBlockerPiece(int durability, int durabilityMax, int width, int height)
    : EntityWithRectBlockerPiece<DurabilityAndRectParameter>(EntityIndex.FIXED_SPECIAL_RECT_BLOCKER_PIECE,
        new() { Durability = durability, Width = width, Height = height }, durabilityMax, HitTypes.None);

/// <summary>A large box that, when it is destroyed, leaves shade (a floor cover) on its tiles and the tiles around them.</summary>
public class DestroyWithShadeBlockerPiece(int durability, int durabilityMax, int width, int height)
    : EntityWithRectBlockerPiece<DurabilityAndRectParameter>(EntityIndex.DESTROY_WITH_SHADE_BLOCKER_PIECE,
        new() { Durability = durability, Width = width, Height = height }, durabilityMax)
{
    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new AddShadeAbility(maxDurability: 2, addDurability: 2, [.. GetAffectedTiles(controller)]);

    protected virtual List<Tile> GetAffectedTiles(IPlayGameController controller)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindSquareTiles(controller, tiles, 1, X, Y, Width, Height, FindSquareOption.None);
        return tiles;
    }
}

/// <summary>A large box that throws treasures onto the board when it is destroyed.</summary>
public class DestroyWithSpreadTreasurePiece(int durability, int durabilityMax, int width, int height)
    : EntityWithRectBlockerPiece<DurabilityAndRectParameter>(EntityIndex.DESTROY_WITH_SPREAD_TREASURE_PIECE,
        new() { Durability = durability, Width = width, Height = height }, durabilityMax)
{
    private const float TimeOut = 30; // seconds after which treasures without a free tile are given up

    public virtual int SpreadCount => 3;

    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = GetSpreadAbility(controller);

    protected virtual Ability? GetSpreadAbility(IPlayGameController controller)
    {
        if (controller.CreateEntity(EntityIndex.TREASURE_PIECE) is not { } treasure) return null;

        treasure.OnCreateInGame(controller);
        return new SpreadTreasurePieceAbility(SpreadCount, treasure, ignoreTiles: null, TimeOut);
    }
}
