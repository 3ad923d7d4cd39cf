namespace Custom.Tests;

/// <summary>How single entities react when they are drawn, turned and erased.</summary>
public sealed class DrawingTests
{
    private const Direction Nowhere = Direction.NONE;

    private static readonly CustomGameInitializer Game = new();

    private EditGameController _board;

    [SetUp]
    public void Begin()
    {
        _board = new(Game);
        CustomLevelInitializer.LoadDefaultLevel(_board, 9, 10);
    }

    [Test]
    public void Paths_follow_the_stroke()
    {
        using var _ = Assert.EnterMultipleScope();
        Entity[] paths =
        [
            new NormalConveyor(PathType.NONE, Nowhere, Nowhere), new RemovableRoad(Nowhere, Nowhere),
            new CustomRollUp(PathType.NONE, Nowhere, Nowhere),
        ];
        foreach (var entity in paths)
        {
            Draw(entity, (1, 1), (2, 1), (2, 2));
            Assert.That(PathsAt(entity.Layer, (1, 1), (2, 1), (2, 2)), Is.EqualTo("BEGIN LEFT RIGHT, MIDDLE LEFT UP, END DOWN UP"));
        }

        Draw(new CustomRollUp(PathType.NONE, Nowhere, Nowhere), (5, 5));
        Assert.That(PathsAt(Layer.PASS_THROUGH, (5, 5)), Is.EqualTo("SINGLE LEFT RIGHT"));
    }

    [Test]
    public void A_road_can_be_extended_at_both_ends()
    {
        var road = new RemovableRoad(Nowhere, Nowhere);
        Draw(road, (2, 1), (3, 1));
        Draw(road, (3, 1), (4, 1));
        Draw(road, (1, 1), (2, 1));
        Draw(road, (1, 1), (2, 1), (3, 1), (4, 1)); // drawing the same road again changes nothing
        Assert.That(PathsAt(Layer.ROAD, (1, 1), (2, 1), (3, 1), (4, 1)), Is.EqualTo("BEGIN LEFT RIGHT, MIDDLE LEFT RIGHT, MIDDLE LEFT RIGHT, END LEFT RIGHT"));
    }

    [Test]
    public void A_conveyor_turned_towards_another_joins_it_but_never_itself()
    {
        var belt = new NormalConveyor(PathType.NONE, Nowhere, Nowhere);
        Draw(belt, (1, 1), (2, 1));
        Draw(belt, (3, 2), (3, 1)); // a second conveyor, which leads down and ends next to the first one
        Draw(belt, (3, 1), (4, 1));
        Turn((3, 1), 'c', 1);
        Turn((3, 1), 'c', -1);
        Assert.That(PathsAt(Layer.CONVEYOR, (2, 1), (3, 1)), Is.EqualTo("MIDDLE LEFT RIGHT, MIDDLE LEFT RIGHT"));
    }

    [TestCase(PathType.BEGIN, Nowhere, Direction.RIGHT, "BEGIN UP RIGHT")]
    [TestCase(PathType.END, Direction.LEFT, Nowhere, "END LEFT DOWN")]
    public void A_loose_end_of_a_conveyor_can_be_turned(PathType type, Direction input, Direction output, string turned)
    {
        At(1, 1).SetEntity(new NormalConveyor(type, input, output));
        Turn((1, 1), 'c', 1);
        Assert.That(PathsAt(Layer.CONVEYOR, (1, 1)), Is.EqualTo(turned));
    }

    [Test]
    public void Paths_can_cross_but_gaps_are_reported()
    {
        var belt = new NormalConveyor(PathType.NONE, Nowhere, Nowhere);
        Draw(belt, (1, 1), (2, 1), (3, 1));
        Draw(new CustomRollUp(PathType.NONE, Nowhere, Nowhere), (2, 1), (2, 2));
        Assert.That(LevelChecks.PathEntityVerify.CheckLevel(_board).Flaws, Is.Empty);
        belt.UndoApply(_board, At(2, 1));
        Assert.That(LevelChecks.PathEntityVerify.CheckLevel(_board).Flaws.Select(flaw => flaw.Tile), Is.EqualTo(new[] { At(1, 1), At(3, 1) }));
    }

    [Test]
    public void Piano_mats_and_round_tables_are_erased_as_a_whole_and_replaced_by_fruits()
    {
        var mat = new CustomRollUp(PathType.NONE, Nowhere, Nowhere);
        Draw(mat, (1, 5), (2, 5), (3, 5));
        new PassThroughBlocker(1).UndoApply(_board, At(2, 5)); // erases the mat, although another entity is selected
        Draw(new ClockwiseConveyor(PathType.NONE, Nowhere, Nowhere), (5, 5));
        Assert.That(_board.GetEntityCount(EntityIndex.CLOCKWISE_CONVEYOR), Is.EqualTo(4));
        new NormalConveyor(PathType.NONE, Nowhere, Nowhere).UndoApply(_board, At(6, 6));

        Assert.That(_board.Tiles.Exists(tile => tile.HasLayer(Layer.PASS_THROUGH) || tile.HasLayer(Layer.CONVEYOR)), Is.False);
        Assert.That(_board.Tiles.Where(tile => tile.Visible).Select(tile => tile.Piece), Is.All.Not.Null);
    }

    [TestCase(false, EntityIndex.NORMAL_PIECE)]
    [TestCase(true, EntityIndex.CAPTURE_PIECE)]
    public void Erasing_a_capsule_leaves_its_toy_or_a_fruit(bool hasToy, EntityIndex left)
    {
        if (hasToy) Draw(new CapturePiece(), (2, 2));
        Draw(new MovableCaptureLock(1), (2, 2));
        new BlockerLock(1).UndoApply(_board, At(2, 2)); // erases the capsule, although another entity is selected
        Assert.That((At(2, 2).Entities.Count, At(2, 2).Piece?.Index), Is.EqualTo((1, left)));
    }

    [Test]
    public void A_candy_tree_is_never_placed_on_tiles_that_cannot_hold_pieces()
    {
        PermanentPieceSpreader tree = new(2, 2);
        EatColorPanel eater = new(CustomColorIndex.RED);
        Draw(eater, (2, 2));
        Draw(tree, (1, 1));
        Assert.That(_board.GetEntityCount(tree), Is.Zero);

        Draw(tree, (5, 5));
        Draw(eater, (6, 6));
        Assert.That(_board.Tiles.Exists(tile => tile.Piece is PermanentPieceSpreader), Is.False);

        Draw(new TileModifier(visible: false, canPassPiece: true), (4, 2));
        Draw(tree, (4, 1));
        Assert.That(_board.GetEntityCount(tree), Is.Zero);
    }

    [Test]
    public void Fruits_return_only_to_tiles_that_can_hold_pieces()
    {
        Draw(new EatColorPanel(CustomColorIndex.RED), (2, 2), (3, 2));
        new TileModifier(visible: true, canPassPiece: true).UndoApply(_board, At(2, 2));
        new ErasePieceModifier().UndoApply(_board, At(0, 9)); // on the tile of a creator, where no fruit may appear
        Draw(new SwitchPanel(group: 1), (3, 2));
        Assert.That((At(2, 2).Piece, At(0, 9).Piece, At(3, 2).Piece?.Index), Is.EqualTo(((Entity?)null, (Entity?)null, EntityIndex.NORMAL_PIECE)));
    }

    [Test]
    public void A_car_never_turns_onto_tiles_that_cannot_hold_pieces()
    {
        Draw(new EatColorPanel(CustomColorIndex.RED), (2, 1));
        Draw(new DirectionClearBlockerPiece(5, CustomColorIndex.BLUE, Direction.UP, width: 1, height: 2), (1, 1));
        Turn((1, 1), 'r', 1);
        Assert.That(At(2, 1).Piece, Is.Null);
    }

    [Test]
    public void A_creator_hides_its_tile_until_it_is_removed()
    {
        var tile = At(4, 4);
        new CreatorPiece().Apply(_board, tile);
        tile.GetEntity<Creator>()!.Select(new CustomRainbowPiece(), true);
        new CreatorPiece().Apply(_board, tile);
        Assert.That((tile.Visible, tile.Entities.Count, tile.GetEntity<Creator>()!.IsCreationAvailable(new CustomRainbowPiece())),
            Is.EqualTo((false, 1, true)));

        new CustomNormalPiece(ColorIndex.RANDOM).UndoApply(_board, tile);
        Assert.That((tile.Visible, tile.Piece?.Index), Is.EqualTo((true, EntityIndex.NORMAL_PIECE)));
    }

    [TestCase(1, 1, 1, 2, 1, Direction.RIGHT)]
    [TestCase(-1, 0, 1, 2, 1, Direction.LEFT)]
    [TestCase(1, 1, 0, 1, 2, Direction.DOWN, 2, 1)] // a creator (source of new pieces) blocks the right side, so the car keeps turning until it points down
    public void A_car_turns_around_its_rear_end(int steps, int x, int y, int width, int height, Direction direction, params int[] creator)
    {
        if (creator is [var column, var row]) new CreatorPiece().Apply(_board, At(column, row));
        new DirectionClearBlockerPiece(5, CustomColorIndex.BLUE, Direction.UP, width: 1, height: 2).Apply(_board, At(1, 1));
        Turn((1, 1), 'r', steps);
        var car = At(1, 1).GetEntity<DirectionClearBlockerPiece>()!;
        Assert.That((car.X, car.Y, car.Width, car.Height, car.Direction), Is.EqualTo((x, y, width, height, direction)));
        Assert.That(_board.Tiles.Count(tile => tile.Piece == car), Is.EqualTo(2));
    }

    [Test]
    public void Every_entity_in_the_palette_has_a_name() =>
        Assert.That(Game.ForPlacementEntities
            .Where(entity => entity is not BlankModifier
                && EntityNames.Of(entity).StartsWith($"{entity.Index}".Replace('_', ' '), StringComparison.OrdinalIgnoreCase))
            .Select(entity => entity.Index), Is.Empty);

    private void Draw(Entity entity, params (int X, int Y)[] cells)
    {
        Tile[] tiles = [.. cells.Select(cell => At(cell.X, cell.Y))];
        foreach (var tile in tiles) entity.Apply(_board, tile);
        entity.DragFinished(_board, tiles);
    }

    private void Turn((int X, int Y) cell, char key, int steps)
    {
        foreach (var entity in At(cell.X, cell.Y).Entities.ToArray()) entity.OnWheelScrollCombination(_board, At(cell.X, cell.Y), steps, key);
    }

    private string PathsAt(Layer layer, params (int X, int Y)[] cells) =>
        string.Join(", ", cells.Select(cell => At(cell.X, cell.Y).GetEntity(layer)).Cast<IPath>().Select(path => $"{path.Type} {path.Input} {path.Output}"));

    private Tile At(int x, int y) => _board.GetTile(x, y)!;
}
