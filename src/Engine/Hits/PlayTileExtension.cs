using System.Runtime.CompilerServices;

namespace Dovudaz;

/// <summary>Hits, destroys and converts entities during play. All hits must go through these methods, which also update goals, score and view.</summary>
public static class PlayTileExtension
{
    /// <summary>Hits a tile without waiting for the animations.</summary>
    public static void Hit(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility, bool hasSpread) =>
        tile.HitAsync(controller, hitType, hitAbility, hasSpread).Forget();

    public static void HitInfinite(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility,
        bool hasSpread) => tile.HitWithValidator(controller, hitType, hitAbility, hasSpread, new InfiniteHitValidator());

    public static void HitWithValidator(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility,
        bool hasSpread, IHitValidator validator) =>
        tile.HitAsyncWithValidator(controller, hitType, hitAbility, hasSpread, validator).Forget();

    public static Task HitAsync(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility, bool hasSpread) =>
        tile.HitAsyncWithValidator(controller, hitType, hitAbility, hasSpread, validator: null);

    /// <summary>Hits a tile. No pieces fall into it until the animations have ended. Uses the default validator if none is given.</summary>
    public static async Task HitAsyncWithValidator(this Tile tile, IPlayGameController controller, HitType hitType,
        Ability? hitAbility, bool hasSpread, IHitValidator? validator)
    {
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack())
        {
            tile.LockDrop();
            await controller.Clock.Wait(0); // continues a very long chain reaction in the next frame, to avoid a stack overflow
            tile.UnlockDrop();
        }

        if (!tile.CanHit(hitAbility, hitType)) return;

        var hit = tile.ApplyHit(controller, hitType, hitAbility, hasSpread, validator);
        tile.LockDrop();
        try
        {
            await hit;
        }
        finally
        {
            tile.UnlockDrop();
        }
    }

    /// <summary>Applies the hit to the entities, creates spread and hits the neighbors. The task completes when the animations have ended.</summary>
    internal static Task ApplyHit(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility,
        bool hasSpread, IHitValidator? validator = null)
    {
        var sendsSplash = tile.CanSendSplashHit();
        var preventSpread = tile.PreventSpread();
        var rented = validator is null ? DefaultHitValidator.Rent() : null;
        validator ??= rented!;

        validator.Validate(tile, controller, hitType, hitAbility);
        if (tile.CanCreateSpread(hasSpread, validator.TraverseAllEntities, preventSpread)) tile.CreateSpread(controller);
        if (sendsSplash && hitType != HitType.NONE) tile.Splash(controller, hitType, hitAbility);

        var effects = new PendingTasks();
        foreach (var (result, entity) in validator.HitResults)
        {
            if (result.Changed) effects.Add(tile.SendHitEntity(controller, result, entity, hitType));
        }

        rented?.Abandon();
        return effects.All;
    }

    /// <summary>Lets the neighbors react to a hit on this tile.</summary>
    internal static void Splash(this Tile tile, IPlayGameController controller, HitType hitType, Ability? hitAbility)
    {
        foreach (var neighbor in tile.AdjacentTiles)
            neighbor.SplashHitAsync(controller, tile, hitType, tile.Piece, hitAbility).Forget();
    }

    public static HitResult HitEntity(this Tile tile, IPlayGameController controller, Entity entity, HitType hitType, Ability? hitAbility)
    {
        controller.OpenToHit(entity, hitAbility);
        var result = entity.Hit(controller, tile, hitType, hitAbility);
        controller.CloseToHit(entity, hitAbility, result);
        if (!result.Changed) return result;

        if (controller.Initializer.SuppressMultiHit) tile.AddResistanceFromAbility(hitAbility);
        controller.OnHit(tile, entity, hitType, hitAbility);
        return result;
    }

    /// <summary>Lets this tile react to a hit on its neighbor <paramref name="caller"/>.</summary>
    public static async Task SplashHitAsync(this Tile tile, IPlayGameController controller, Tile caller, HitType hitType,
        Entity? hitEntity, Ability? hitAbility)
    {
        if (!tile.CanReceiveSplash() || !controller.IsInsideCurrentCamera(tile) || !tile.CanHit(hitAbility, hitType)) return;

        object cause = hitAbility is MatchAbility ? hitAbility : caller; // a match affects a neighbor once, other abilities once from each of their tiles
        var effects = new PendingTasks();
        foreach (var entity in tile.Entities.Sorted)
        {
            controller.OpenToHit(entity, cause);
            var result = entity.SplashHit(controller, caller, hitType, hitEntity, tile, hitAbility);
            controller.CloseToHit(entity, cause, result);
            if (result.Changed)
            {
                if (controller.Initializer.SuppressMultiHit) tile.AddResistanceFromAbility(hitAbility);
                controller.OnSplashHit(tile, caller, hitType, hitEntity, entity, hitAbility);
                effects.Add(tile.SendHitEntity(controller, result, entity, hitType));
            }

            if (result.PreventHit) break;
        }

        if (effects.All.IsCompletedSuccessfully) return;

        tile.LockOpenToHits();
        try
        {
            await effects.All;
        }
        finally
        {
            tile.UnlockOpenToHits();
        }
    }

    /// <summary>Destroys an entity. Its ability runs first, while the entity is still on the tile.</summary>
    public static async Task<bool> DestroyEntityWithAbilityAsync(this Tile tile, IPlayGameController controller, Entity? entity,
        HitType hitType, bool ignoreEffect = false)
    {
        if (entity is null || !entity.CanDestroy()) return false;

        entity.OnBeforeDestroy(controller);
        if (entity.Ability?.Clone() is { } ability) // a clone, because running an ability changes it, and all entities of this kind share the original
        {
            Tile[] targets = [tile];
            if (ability.CanUseAbility(controller, targets))
            {
                entity.SetMatchState(MatchState.USE_ABILITY);
                await ability.Run(controller, targets);
            }
        }

        if (!tile.RemoveEntity(entity))
        {
            if (EditorLogger.EnableLog) EditorLogger.Log($"Cannot Remove Entity: {tile}, {entity}");
            return false;
        }

        if (entity.MatchState == MatchState.DESTROYED) return false;

        entity.SetMatchState(MatchState.DESTROYED);
        tile.Checked = true;
        await controller.SendDestroyEntity(tile, entity, ignoreMission: false, ignoreEffect, hitType);
        return true;
    }

    public static void DestroyEntityWithAbility(this Tile tile, IPlayGameController controller, Entity? entity, HitType hitType) =>
        tile.DestroyEntityWithAbilityAsync(controller, entity, hitType).Forget();

    /// <summary>Creates a copy of a template on the tile, and resolves its random values.</summary>
    public static Entity Create(this Tile tile, IPlayGameController controller, Entity template)
    {
        var entity = template.CloneInGame(controller);
        tile.SetEntity(entity);
        return entity;
    }

    /// <summary>Replaces the entity of the same layer and shows the conversion.</summary>
    public static Task Convert(this Tile tile, IPlayGameController controller, Entity entity, bool ignoreMission = false)
    {
        var previous = tile.GetEntity(entity.Layer);
        tile.SetEntity(entity, ignoreMission);
        return controller.View?.OnConvert(tile, entity, previous) ?? Task.CompletedTask;
    }

    /// <summary>Moves the entity of a layer from <paramref name="target"/> to this tile. Only the view is notified.</summary>
    public static void ChangeEntity(this Tile tile, IPlayGameController controller, Tile target, Layer layer)
    {
        var entity = target.GetEntity(layer) ?? throw new InvalidOperationException($"{target} has nothing on {layer}.");
        target.RemoveEntity(entity);
        tile.AddOrUpdateEntity(entity);
        controller.View?.OnChangeEntity(target, tile, entity);
    }

    /// <summary>Finds the entities that can move to another tile. Creators create them at this point.</summary>
    public static void GetOrCreateCanMoveEntities(this Tile tile, IPlayGameController controller, Tile dropToTile,
        bool canSpawnByGlobalSetting, List<Entity> movers)
    {
        movers.Clear();
        foreach (var entity in tile.Entities)
        {
            if (entity.GetOrCreateCanMoveEntity(controller, tile, dropToTile, canSpawnByGlobalSetting) is { } mover) movers.Add(mover);
        }
    }

    public static void OnBeforeDestroy(this Tile tile, IPlayGameController controller)
    {
        foreach (var entity in tile.Entities) entity.OnBeforeDestroy(controller);
    }

    /// <summary>Color of the tile's piece; NONE if there is no piece or it has no color.</summary>
    public static ColorIndex GetColor(this Tile? tile) => tile?.Piece is IColor colored ? colored.Color : ColorIndex.NONE;

    internal static void CreateSpread(this Tile tile, IPlayGameController controller)
    {
        if (controller.CreateEntity(EntityIndex.SPREAD) is not { } spread) return;

        tile.SetEntity(spread);
        controller.View?.OnMakeEntity(tile, spread, MakeEntityReason.SPREAD).Forget();
    }

    private static async Task SendHitEntity(this Tile tile, IPlayGameController controller, HitResult result, Entity entity, HitType hitType)
    {
        controller.SendHitEntity(tile, entity, hitType);
        if (controller.View is { } view) await view.OnHitEntity(tile, entity, hitType);
        if (result.Destroyed) await tile.DestroyEntityWithAbilityAsync(controller, entity, hitType);
    }
}
