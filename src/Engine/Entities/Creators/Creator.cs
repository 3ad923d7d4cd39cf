namespace Dovudaz;

/// <summary>Makes a new piece whenever one can fall out of its tile.</summary>
public abstract class Creator(EntityIndex index, Layer layer, Rules rules) : EntityWithParameter<CreatorParameter>(index, layer,
    new(), Rules.PreventMove | Rules.PreventSendSplashHit | Rules.PreventSplashHit | Rules.PreventBossMove | Rules.PreventSpread
    | Rules.IsCreator | Rules.RefusePiece | Rules.ShapesFlow | rules)
{
    private static readonly SimpleCreatorColorStrategy DefaultStrategy = new();

    public override Entity? GetOrCreateCanMoveEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting)
    {
        controller.View?.OnCreateEntityInCreator(parentTile, this);
        return CreateEntity(controller, parentTile, dropToTile, canSpawnByGlobalSetting);
    }

    public override bool CanShowTile(DrawMode mode) => mode != DrawMode.GAME;

    protected virtual Entity? CreateEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting)
    {
        var piece = controller.CreateEntity(EntityIndex.NORMAL_PIECE);
        if (piece is IColor colored)
            colored.Color = (controller.Initializer.CreatorColorStrategy ?? DefaultStrategy)
                .CalculateRandomColor(controller, parentTile, dropToTile);
        return piece;
    }
}

/// <summary>Stands above a column, out of sight.</summary>
public class DefaultCreator() : Creator(EntityIndex.DEFAULT_CREATOR, Layer.CREATOR, Rules.IsExcludePiece);
