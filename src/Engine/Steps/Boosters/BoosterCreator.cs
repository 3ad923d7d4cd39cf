namespace Dovudaz;

/// <summary>Says what is to be placed, and for how long.</summary>
public interface IBoosterCreatorListener
{
    bool CanCreate(IPlayGameController controller);

    Entity? GetCreateEntity(IPlayGameController controller, Tile tile);

    /// <summary>After a booster was placed, before the next one.</summary>
    Task AfterCreateBooster(CancellationToken cancellationToken);

    /// <summary>Points for each booster, once it has been shown.</summary>
    int GetBonusScore();
}

/// <summary>Turns random normal pieces into what a listener wants to have on the board.</summary>
public static class BoosterCreator
{
    /// <summary>Goes on until the listener wants no more or there is no piece left to turn.</summary>
    public static async Task Create(IPlayGameController controller, IBoosterCreatorListener listener, CreateBoosterReason reason)
    {
        var candidates = controller.PlayingTiles.FindAll(CanCreateBooster);
        var boosters = new PendingTasks();
        while (candidates.Count > 0 && listener.CanCreate(controller))
        {
            var place = controller.Random.Next(0, candidates.Count);
            var tile = candidates[place];
            candidates.RemoveAt(place);
            if (listener.GetCreateEntity(controller, tile) is not { } entity
                || !CanMatchAfterCreateBooster(controller, entity, tile)) continue;

            boosters.Add(CreateBooster(tile, controller, entity, listener, reason));
            await listener.AfterCreateBooster(controller.CancellationToken);
        }

        await boosters.All;
    }

    public static bool CanCreateBooster(Tile tile) => !tile.HasLayer(Layer.LOCK) && tile.HasEntity(EntityIndex.NORMAL_PIECE);

    /// <summary>A rainbow piece is not placed where it would leave the board without a move.</summary>
    private static bool CanMatchAfterCreateBooster(IPlayGameController controller, Entity entity, Tile tile)
    {
        if (entity.Index != EntityIndex.RAINBOW_PIECE) return true;

        using var copy = controller.Clone();
        copy.Tiles[tile.Index].SetEntitySilently(entity.Clone());
        return InteractionHelper.IsInteractable(copy);
    }

    // A coloured booster does not collect the piece that it replaces.
    private static async Task CreateBooster(Tile tile, IPlayGameController controller, Entity entity, IBoosterCreatorListener listener,
        CreateBoosterReason reason)
    {
        var previous = tile.GetEntity(entity.Layer);
        tile.Convert(controller, entity, ignoreMission: entity is IColor colored && colored.Color != ColorIndex.NO_COLOR).Forget();
        if (controller.View is { } view) await view.OnCreateBooster(tile, entity, previous, reason);
        if (!controller.CancellationToken.IsCancellationRequested) controller.AddScoreWithTile(listener.GetBonusScore(), tile, entity);
    }
}
