namespace Dovudaz;

/// <summary>
/// Sends flyers to the tiles that need it most. It ends at once; the flyers go on by themselves and keep the board from
/// settling until they have landed.
/// </summary>
/// <param name="departureAbility">Goes off where the flyers leave.</param>
public abstract class AbstractFlyAwayAbility(Ability? departureAbility) : Ability
{
    private static readonly DefaultFlyAwayPieceAttackStrategy DefaultStrategy = new();

    protected List<Tile> SearchFlyReceiver(IPlayGameController controller, int searchCount, Tile[] ignoreTiles) =>
        (controller.Initializer.FlyAwayPieceAttackStrategy ?? DefaultStrategy)
        .GetTargetTilesOrderByPriority(controller, searchCount, ignoreTiles, this);

    protected void Depart(IPlayGameController controller, Tile[] targets) => departureAbility?.Run(controller, targets).Forget();

    /// <summary>The colour of the piece that flies; without one a drawn colour. The draw is made in any case.</summary>
    protected static ColorIndex GetFlyColor(IPlayGameController controller, Tile start)
    {
        var drawn = controller.CalculateRandomColor();
        return start.Piece is IColor piece ? piece.Color : drawn;
    }

    /// <summary>One flyer: it sets off its ability where it lands.</summary>
    /// <param name="order">Its number among the flyers that leave together.</param>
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

    /// <summary>What a merged special piece would do, in the colour of the one that carries it.</summary>
    protected Ability? TakeAbility(IPlayGameController controller, Tile partner, ColorIndex color)
    {
        partner.Piece?.OnBeforeDestroy(controller);
        var ability = partner.Piece?.Ability?.Clone();
        ability?.MergeSpread(HasSpread);
        if (ability is IColor colored) colored.Color = color;
        return ability;
    }

    /// <summary>Takes two merged pieces off the board.</summary>
    protected static void DestroyPieces(Tile first, Tile second)
    {
        first.DestroyEntity(Layer.PIECE);
        second.DestroyEntity(Layer.PIECE);
    }

    /// <summary>What two merged pieces do to what lies beneath and beside them.</summary>
    protected void HitMergedTiles(IPlayGameController controller, Tile first, Tile second)
    {
        first.Hit(controller, HitType.ABILITY, hitAbility: null, HasSpread);
        second.Hit(controller, HitType.ABILITY, hitAbility: null, HasSpread);
    }
}
