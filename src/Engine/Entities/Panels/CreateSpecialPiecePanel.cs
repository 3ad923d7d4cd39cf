namespace Dovudaz;

/// <summary>A panel that creates a special piece whenever its tile is empty. The piece can't fall or be swapped.</summary>
public class CreateSpecialPiecePanel(IReadOnlyList<CreatorDetail> specialPieces, int weight = 0) : EntityWithParameter<MysteryParameter>(
    EntityIndex.CREATE_SPECIAL_PIECE_PANEL, Layer.PANEL,
    new() { GeneratableEntities = [.. specialPieces.Select(detail => new MysteryProbability(detail.Entity, weight))] },
    EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.PreventGrow | EntityRules.PreventSpread | EntityRules.PreventSendSplashHit
    | EntityRules.CanMoveOnConveyor | EntityRules.RefusePiece | EntityRules.CannotDestroy)
{
    /// <summary>Finds the special piece for each weight: levels store only the weights, in the order of the game's special pieces.</summary>
    public override void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
        var weights = Parameter.GeneratableEntities ?? [];
        Parameter.GeneratableEntities =
        [
            .. controller.Initializer.SpecialPieceEntities.Select((detail, index) =>
                new MysteryProbability(detail.Entity, weights.ElementAtOrDefault(index)?.Probability ?? 0)),
        ];
    }

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
        if (!tile.HasLayer(Layer.PIECE)) CreatePiece(controller, tile);
    }

    public void CreatePiece(IPlayGameController controller, Tile tile)
    {
        if (Pick(controller, Parameter) is { } entity) tile.Create(controller, entity);
    }

    /// <summary>Picks an entity by weight. If all weights are 0, every entity is equally likely.</summary>
    public static Entity? Pick(IPlayGameController controller, MysteryParameter parameter)
    {
        if (parameter.GeneratableEntities is not { Count: > 0 } entries) return null;

        var weighted = new ProbabilityCounter<Entity?>(controller.Random);
        foreach (var entry in entries) weighted.Add(entry.Probability, entry.Entity);
        return weighted.IsValid ? weighted.Get() : entries[controller.Random.Next(0, entries.Count)].Entity;
    }
}
