namespace Dovudaz;

/// <summary>A lock over a rectangle of pieces. It stops all hits until it has collected enough pieces of its color.</summary>
public class CollectColorLock(int durability, ColorIndex color, int width = 1, int height = 1)
    : OrderedCollector<CollectColorLockParameter>(EntityIndex.COLLECT_COLOR_LOCK, Layer.LOCK,
        new() { Durability = durability, Color = color, Width = width, Height = height },
        EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.PreventMatch | EntityRules.PreventSplashHit | EntityRules.PreventSingleTouch
        | EntityRules.PreventShuffle | EntityRules.PreventGrow | EntityRules.PreventPropagate | EntityRules.PreventClimberChange | EntityRules.PreventSpread
        | EntityRules.RefusePiece | EntityRules.PreventSendSplashHit)
{
    public override int Order
    {
        get => Parameter.Order;
        set => Parameter.Order = value;
    }

    protected override IReadOnlyList<WheelEdit> WheelEdits => [EditOrder('w'), EditDurability('x')];

    /// <summary>Does nothing yet, because the size is known only when the designer ends the drag.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
    }

    public override void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
        if (tiles.Count == 0) return;
        var (left, bottom) = (tiles.Min(tile => tile.X), tiles.Min(tile => tile.Y));
        (Width, Height) = (tiles.Max(tile => tile.X) - left + 1, tiles.Max(tile => tile.Y) - bottom + 1);
        base.Apply(controller, controller.GetTile(left, bottom));
    }

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        HitResult.PREVENT;
}

/// <summary>A blocker that clears the tiles in its direction when it has collected enough pieces of its color.</summary>
public class DirectionClearBlockerPiece(int durability, ColorIndex color, Direction direction, int width, int height)
    : OrderedCollector<DirectionClearParameter>(EntityIndex.DIRECTION_CLEAR_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability, Color = color, Direction = direction, Width = width, Height = height },
        EntityRules.FixedBlocker | EntityRules.PreventSwap), IDirection
{
    /// <summary>Durability at the beginning of play.</summary>
    public int MaxDurability { get; private set; }

    public override int Order
    {
        get => Parameter.Order;
        set => Parameter.Order = value;
    }

    public Direction Direction
    {
        get => Parameter.Direction;
        set => Parameter.Direction = value;
    }

    protected override IReadOnlyList<WheelEdit> WheelEdits =>
        [EditOrder('o'), new('r', "Direction", (controller, tile, steps) => TryRotate(controller, tile, steps > 0)), EditDurability('d')];

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) => MaxDurability = Durability;

    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new DirectionClearAbility(Direction);

    /// <summary>Rotates the piece around its back end, to the next direction with enough room.</summary>
    private void TryRotate(IEditGameController controller, Tile? tile, bool isClockwise)
    {
        var turned = (DirectionClearBlockerPiece)Clone();
        do
        {
            var (x, y) = turned.Pivot;
            turned.Direction = isClockwise ? turned.Direction.NextClockwise() : turned.Direction.NextCounterclockwise();
            (turned.Width, turned.Height) = (turned.Height, turned.Width);

            // Move the piece so that its pivot stays in place.
            (turned.X, turned.Y) = (0, 0);
            (turned.X, turned.Y) = (x - turned.Pivot.X, y - turned.Pivot.Y);
        }
        while (turned.Direction != Direction && tile is not null && !HasRoomFor(controller, turned));

        if (tile is null) (Direction, Width, Height) = (turned.Direction, turned.Width, turned.Height); // the piece is in the editor's palette, not on a board
        else if (turned.Direction != Direction) Replace(controller, tile, turned);
    }

    // The tile that stays in place when the piece is rotated.
    private (int X, int Y) Pivot => Direction switch
    {
        Direction.UP => (X, Y),
        Direction.RIGHT => (X, Y + Height - 1),
        Direction.DOWN => (X + Width - 1, Y + Height - 1),
        _ => (X + Width - 1, Y),
    };

    private bool HasRoomFor(IEditGameController controller, IRect turned) =>
        turned.GetTiles(controller) is var tiles && tiles.Count == turned.Width * turned.Height
        && tiles.TrueForAll(other => !IsClosed(other) && (other.Piece is null or NormalPiece || other.Piece == this));

    private void Replace(IEditGameController controller, Tile tile, DirectionClearBlockerPiece turned)
    {
        UndoApply(controller, tile);
        foreach (var covered in turned.GetTiles(controller)) covered.DestroyEntityForce(Layer);
        controller.GetTile(turned.X, turned.Y)?.SetEntity(turned);
    }
}
