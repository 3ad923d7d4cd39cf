namespace Dovudaz;

/// <summary>Decides which boosters are placed, and how many.</summary>
public interface IBoosterCreatorListener
{
    bool CanCreate(IPlayGameController controller);

    Entity? GetCreateEntity(IPlayGameController controller, Tile tile);

    /// <summary>Called after each booster. The next one is placed when the task completes.</summary>
    Task AfterCreateBooster(CancellationToken cancellationToken);

    /// <summary>Score for each booster, added after its animation.</summary>
    int GetBonusScore();
}

/// <summary>Replaces random normal pieces with the entities that a listener provides.</summary>
public static class BoosterCreator
{
    /// <summary>Continues until the listener stops it or no normal piece is left.</summary>
    public static async Task Create(IPlayGameController controller, IBoosterCreatorListener listener, CreateBoosterReason reason)
    {
        var candidates = controller.PlayingTiles.FindAll(CanCreateBooster);
        var boosters = new PendingTasks();
        while (candidates.Count > 0 && listener.CanCreate(controller))
        {
            var index = controller.Random.Next(0, candidates.Count);
            var tile = candidates[index];
            candidates.RemoveAt(index);
            if (listener.GetCreateEntity(controller, tile) is not { } entity
                || !CanMatchAfterCreateBooster(controller, entity, tile)) continue;

            boosters.Add(CreateBooster(tile, controller, entity, listener, reason));
            await listener.AfterCreateBooster(controller.CancellationToken);
        }

        await boosters.All;
    }

    public static bool CanCreateBooster(Tile tile) => !tile.HasLayer(Layer.LOCK) && tile.HasEntity(EntityIndex.NORMAL_PIECE);

    /// <summary>Returns false if a rainbow piece on this tile would leave the board without a possible move.</summary>
    private static bool CanMatchAfterCreateBooster(IPlayGameController controller, Entity entity, Tile tile)
    {
        if (entity.Index != EntityIndex.RAINBOW_PIECE) return true;

        using var copy = controller.Clone();
        copy.Tiles[tile.Index].SetEntitySilently(entity.Clone());
        return InteractionHelper.IsInteractable(copy);
    }

    // A piece that is replaced by a colored booster doesn't count for goals.
    private static async Task CreateBooster(Tile tile, IPlayGameController controller, Entity entity, IBoosterCreatorListener listener,
        CreateBoosterReason reason)
    {
        var previous = tile.GetEntity(entity.Layer);
        tile.Convert(controller, entity, ignoreMission: entity is IColor colored && colored.Color != ColorIndex.NO_COLOR).Forget();
        if (controller.View is { } view) await view.OnCreateBooster(tile, entity, previous, reason);
        controller.AddScoreWithTile(listener.GetBonusScore(), tile, entity);
    }
}
