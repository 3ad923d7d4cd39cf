namespace Dovudaz;

/// <summary>Hits the entities of one tile and stores the results.</summary>
public interface IHitValidator
{
    /// <summary>No entity stopped the hit, so it has reached the lowest layer.</summary>
    bool TraverseAllEntities { get; }

    /// <summary>Results of the last call of Validate, in the order of the hits.</summary>
    List<(HitResult Result, Entity Entity)> HitResults { get; }

    void Validate(Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility);
}

/// <summary>Hits the entities from the top layer down, until one protects the layers below it.</summary>
public sealed class DefaultHitValidator : IHitValidator, IPoolable
{
    [ThreadStatic]
    private static ValidatorPool? _pool;

    PoolState IPoolable.State { get; set; }

    public bool TraverseAllEntities { get; private set; }

    public List<(HitResult Result, Entity Entity)> HitResults { get; } = [];

    public void Validate(Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility)
    {
        TraverseAllEntities = true;
        HitResults.Clear();
        foreach (var entity in tile.Entities.Sorted)
        {
            var result = tile.HitEntity(controller, entity, hitType, hitAbility);
            HitResults.Add((result, entity));
            if (!result.PreventHit) continue;

            TraverseAllEntities = false;
            return;
        }
    }

    /// <summary>Takes a validator from the pool. A hit can cause further hits, so each needs its own validator.</summary>
    internal static DefaultHitValidator Rent() => (_pool ??= new()).Get();

    public void Abandon()
    {
        HitResults.Clear();
        (_pool ??= new()).Abandon(this);
    }

    private sealed class ValidatorPool : Pool<DefaultHitValidator>
    {
        protected override DefaultHitValidator Create() => new();
    }
}

/// <summary>Hits destructible entities until they are destroyed or a hit has no effect. Entities without durability are hit once.</summary>
public class InfiniteHitValidator : IHitValidator
{
    private const int MaxHits = 1000; // prevents endless loops; far above any durability

    public bool TraverseAllEntities => true;

    public List<(HitResult Result, Entity Entity)> HitResults { get; } = [];

    public virtual void Validate(Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility)
    {
        HitResults.Clear();
        foreach (var entity in tile.Entities.Sorted)
        {
            if (entity.CanDestroy()) HitUntilDestroyed(tile, controller, entity, hitType, hitAbility);
        }
    }

    protected void HitUntilDestroyed(Tile tile, IPlayGameController controller, Entity entity, HitType hitType, Ability? hitAbility)
    {
        for (var hits = 0; hits < MaxHits; hits++)
        {
            var result = tile.HitEntity(controller, entity, hitType, hitAbility);
            HitResults.Add((result, entity));
            if (!result.Changed || result.Destroyed || entity is not IDurability) return;

            entity.SetMatchState(MatchState.READY);
        }
    }
}

/// <summary>Destroys everything above the piece, then the piece. Layers below the piece are not hit.</summary>
public sealed class DestroyPieceHitValidator : InfiniteHitValidator
{
    public override void Validate(Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility)
    {
        HitResults.Clear();
        foreach (var entity in tile.Entities.Sorted)
        {
            if (entity.Layer < Layer.PIECE) return;
            HitUntilDestroyed(tile, controller, entity, hitType, hitAbility);
        }
    }
}
