namespace Dovudaz;

/// <summary>What a session's view implements if it wants to show dynamic fly-aways.</summary>
public interface IDynamicFlyAwayAbilityHandler
{
    /// <summary>Shows one flyer until it arrives.</summary>
    Task OnDynamicFlyAway(FlyAwayAttackData attackData, int order);

    /// <summary>A flyer in the air has a new target.</summary>
    void OnDynamicFlyAwayChangeTarget(FlyAwayAttackData attackData);
}

/// <summary>
/// Its flyers follow what they aim at when it falls, and choose anew when it goes before they have landed. The game has to
/// aim with a <see cref="DynamicFlyAwayAttackStrategy"/>.
/// </summary>
public sealed class DynamicFlyAwayAbility(int flyCount, Ability? departureAbility = null, Ability? landAbility = null)
    : AbstractFlyAwayAbility(departureAbility), IFlyAwayAttacker
{
    /// <summary>Runs where a flyer lands. One is made when the first flyers leave without.</summary>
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

    /// <summary>The target is about to go: the flyer heads for the best that is left, or on to where it was.</summary>
    public void OnDestroyEntity(IPlayGameController controller, FlyAwayAttackData attack)
    {
        attack.TargetEntity?.ComingFlyAways.Remove(attack);
        attack.TargetEntity = null;
        if (SearchFlyReceiver(controller, searchCount: 1, [], start: null) is [var next, ..])
            (attack.TargetEntity, attack.TargetTile) = (next.TargetEntity, next.TargetTile);
        attack.TargetEntity?.ComingFlyAways.Add(attack);
        GuardedView.Tell<IDynamicFlyAwayAbilityHandler>(controller, handler =>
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
        var aimedAt = attack.TargetEntity is null ? attack.TargetTile : null;
        attack.TargetEntity?.ComingFlyAways.Add(attack);
        aimedAt?.LockFlyAway();
        await GuardedView.Tell<IDynamicFlyAwayAbilityHandler>(controller, handler => handler.OnDynamicFlyAway(attack, order));
        aimedAt?.UnlockFlyAway();
        attack.TargetEntity?.ComingFlyAways.Remove(attack);
        await LandAbility!.Run(controller, [GetCurrentTargetTile(controller, attack)]);
    }

    /// <summary>Where a flyer would land now: what it aims at may have fallen.</summary>
    public static Tile GetCurrentTargetTile(IPlayGameController controller, FlyAwayAttackData attack) =>
        attack.TargetEntity is { } entity && controller.Tiles.Find(tile => tile.HasEntity(entity)) is { } tile ? tile : attack.TargetTile;
}
