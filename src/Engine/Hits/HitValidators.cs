namespace Dovudaz;

/// <summary>Hits the entities of one tile and remembers what came of it.</summary>
public interface IHitValidator
{
    /// <summary>Nothing on the tile kept the hit from what lies beneath.</summary>
    bool TraverseAllEntities { get; }

    /// <summary>The hits of the last validation in their order.</summary>
    List<(HitResult Result, Entity Entity)> HitResults { get; }

    void Validate(Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility);
}

/// <summary>From the top layer down to the first entity that shields the rest.</summary>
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

    /// <summary>One for the shortest time; hits lead to further hits, so each needs its own.</summary>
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

/// <summary>Wears what can be destroyed down until it goes or a hit changes nothing. Without durability, one hit is enough.</summary>
public class InfiniteHitValidator : IHitValidator
{
    private const int MostHits = 1000; // far above any durability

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
        for (var hits = 0; hits < MostHits; hits++)
        {
            var result = tile.HitEntity(controller, entity, hitType, hitAbility);
            HitResults.Add((result, entity));
            if (!result.Changed || result.Destroyed || entity is not IDurability) return;

            entity.SetMatchState(MatchState.READY);
        }
    }
}

/// <summary>Wears down whatever lies over the piece, then the piece. What is beneath it stays.</summary>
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
