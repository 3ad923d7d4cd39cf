namespace Dovudaz;

/// <summary>
/// Sends fly-away pieces to the tiles with the highest priority. The run ends at once, but the board doesn't settle until all
/// of them have landed.
/// </summary>
/// <param name="departureAbility">Activated on the tile where they take off; null for none.</param>
public abstract class AbstractFlyAwayAbility(Ability? departureAbility) : Ability
{
    private static readonly DefaultFlyAwayPieceAttackStrategy DefaultStrategy = new();

    protected List<Tile> SearchFlyReceiver(IPlayGameController controller, int searchCount, Tile[] ignoreTiles) =>
        (controller.Initializer.FlyAwayPieceAttackStrategy ?? DefaultStrategy)
        .GetTargetTilesOrderByPriority(controller, searchCount, ignoreTiles, this);

    protected void Depart(IPlayGameController controller, Tile[] targets) => departureAbility?.Run(controller, targets).Forget();

    /// <summary>Returns the color of the piece on the start tile, or a random color. Uses one random number in any case.</summary>
    protected static ColorIndex GetFlyColor(IPlayGameController controller, Tile start)
    {
        var randomColor = controller.CalculateRandomColor();
        return start.Piece is IColor piece ? piece.Color : randomColor;
    }

    /// <summary>Sends one fly-away piece from the start tile to the target tile and activates its ability there.</summary>
    /// <param name="order">Index among the pieces that take off together.</param>
    protected static async Task FlyAwayAsync(IPlayGameController controller, Tile start, Tile tile, ColorIndex color,
        Ability entityAbility, int order)
    {
        tile.LockDrop();
        tile.LockFlyAway();
        if (controller.View is { } view) await view.OnFlyAway(start, tile, color, entityAbility, order);
        tile.UnlockDrop();
        tile.UnlockFlyAway();
        await entityAbility.Run(controller, [tile]);
    }

    /// <summary>Copies the ability of a merged special piece and gives it a color.</summary>
    protected Ability? CopyAbility(IPlayGameController controller, Tile partner, ColorIndex color)
    {
        partner.Piece?.OnBeforeDestroy(controller);
        var ability = partner.Piece?.Ability?.Clone();
        ability?.MergeSpread(HasSpread);
        if (ability is IColor colored) colored.Color = color;
        return ability;
    }

    protected static void DestroyPieces(Tile first, Tile second)
    {
        first.DestroyEntity(Layer.PIECE);
        second.DestroyEntity(Layer.PIECE);
    }

    /// <summary>Hits what is left on the tiles of two merged pieces. Call it after the pieces have been destroyed.</summary>
    protected void HitMergedTiles(IPlayGameController controller, Tile first, Tile second)
    {
        first.Hit(controller, HitType.ABILITY, hitAbility: null, HasSpread);
        second.Hit(controller, HitType.ABILITY, hitAbility: null, HasSpread);
    }
}
