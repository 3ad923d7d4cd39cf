namespace Dovudaz;

/// <summary>Shows dynamic fly-aways. Implemented by a session's view, or by one of the view's handlers.</summary>
public interface IDynamicFlyAwayAbilityHandler
{
    /// <summary>Shows the flight of one flyer. The task completes when it lands.</summary>
    Task OnDynamicFlyAway(FlyAwayAttackData attackData, int order);

    void OnDynamicFlyAwayChangeTarget(FlyAwayAttackData attackData);
}

/// <summary>
/// Ability that launches flyers. They follow a falling target, and choose another target if it is destroyed before they land. The game must
/// use a <see cref="DynamicFlyAwayAttackStrategy"/>.
/// </summary>
public sealed class DynamicFlyAwayAbility(int flyCount, Ability? departureAbility = null, Ability? landAbility = null)
    : AbstractFlyAwayAbility(departureAbility), IFlyAwayAttacker
{
    /// <summary>Ability that runs where a flyer lands. If none is given, the first launch creates one that hits a single tile.</summary>
    public Ability? LandAbility { get; private set; } = landAbility;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var start, ..]) return Task.CompletedTask;

        ActivateOn(start);
        Depart(controller, targets);
        LandAbility ??= new HitOneTileAbility(HasSpread, HitType.FLY_AWAY);
        var flights = SearchFlyReceiver(controller, flyCount, targets, start).Take(flyCount)
            .Select((attack, order) => FlyAwayAsync(controller, attack, order));
        return Release(Task.WhenAll(flights));
    }

    /// <summary>Called when the target was destroyed during the flight. Chooses the best other target; without one, the flyer lands on the old tile.</summary>
    public void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack)
    {
        attack.TargetEntity?.ComingFlyAways.Remove(attack);
        attack.TargetEntity = null;
        if (SearchFlyReceiver(controller, searchCount: 1, [], start: null) is [var next, ..])
            (attack.TargetEntity, attack.TargetTile) = (next.TargetEntity, next.TargetTile);
        attack.TargetEntity?.ComingFlyAways.Add(attack);
        GuardedView.CallHandler<IDynamicFlyAwayAbilityHandler>(controller, handler =>
        {
            handler.OnDynamicFlyAwayChangeTarget(attack);
            return Task.CompletedTask;
        }).Forget();
    }

    private List<FlyAwayAttackData> SearchFlyReceiver(IPlayGameController controller, int searchCount, Tile[] ignoreTiles, Tile? start) =>
        controller.Initializer.FlyAwayPieceAttackStrategy is DynamicFlyAwayAttackStrategy strategy
            ? strategy.GetDynamicFlyAwayData(controller, searchCount, ignoreTiles, this, start)
            : throw new InvalidCastException("To use DynamicFlyAwayAbility, Initializer.FlyAwayPieceAttackStrategy has to be a DynamicFlyAwayAttackStrategy.");

    private async Task FlyAwayAsync(IPlayGameController controller, FlyAwayAttackData attack, int order)
    {
        var lockedTile = attack.TargetEntity is null ? attack.TargetTile : null;
        attack.TargetEntity?.ComingFlyAways.Add(attack);
        lockedTile?.LockFlyAway();
        await GuardedView.CallHandler<IDynamicFlyAwayAbilityHandler>(controller, handler => handler.OnDynamicFlyAway(attack, order));
        lockedTile?.UnlockFlyAway();
        attack.TargetEntity?.ComingFlyAways.Remove(attack);
        await LandAbility!.Run(controller, [GetCurrentTargetTile(controller, attack)]);
    }

    /// <summary>Returns the tile where a flyer would land now. Its target may have fallen to another tile.</summary>
    public static Tile GetCurrentTargetTile(IPlayGameController controller, FlyAwayAttackData attack) =>
        attack.TargetEntity is { } entity && controller.Tiles.Find(tile => tile.HasEntity(entity)) is { } tile ? tile : attack.TargetTile;
}
