namespace Dovudaz;

/// <summary>Lies over a rectangle of pieces and keeps every hit from them until it has collected enough.</summary>
public class CollectColorLock(int durability, ColorIndex color, int width = 1, int height = 1)
    : OrderedCollector<CollectColorLockParameter>(EntityIndex.COLLECT_COLOR_LOCK, Layer.LOCK,
        new() { Durability = durability, Color = color, Width = width, Height = height },
        Nature.PreventMove | Nature.PreventSwap | Nature.PreventMatch | Nature.PreventSplashHit | Nature.PreventSingleTouch
        | Nature.PreventShuffle | Nature.PreventGrow | Nature.PreventPropagate | Nature.PreventClimberChange | Nature.PreventSpread
        | Nature.RefusePiece | Nature.PreventSendSplashHit)
{
    public override int Order => Parameter.Order;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        HitResult.PREVENT;
}

/// <summary>Shoots in its direction when it has collected enough.</summary>
public class DirectionClearBlockerPiece(int durability, ColorIndex color, Direction direction, int width, int height)
    : OrderedCollector<DirectionClearParameter>(EntityIndex.DIRECTION_CLEAR_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability, Color = color, Direction = direction, Width = width, Height = height },
        Nature.FixedBlocker | Nature.PreventSwap), IDirection
{
    /// <summary>What it still wanted when play began.</summary>
    public int MaxDurability { get; private set; }

    public override int Order => Parameter.Order;

    public Direction Direction
    {
        get => Parameter.Direction;
        set => Parameter.Direction = value;
    }

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) => MaxDurability = Durability;

    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new DirectionClearAbility(Direction);
}
