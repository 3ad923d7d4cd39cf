using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using Dovudaz.View;
using VelModule.Revertix;

namespace Custom.Tests;

/// <summary>Every edit can be undone exactly.</summary>
public sealed class HistoryTests
{
    private static readonly CustomGameInitializer Game = new();

    private EditInspector _level;

    private string Text => JsonSerializationManager.Save(_level.EditGameController);

    [SetUp]
    public void BeginLevel()
    {
        _level = new(new(Game));
        new LevelFileManager(_level, new JsonLevelFolder(".")).BeginLevel(1);
    }

    [Test]
    public void Undo_and_redo_restore_every_state([Values(1, 2, 3)] int seed)
    {
        var random = new Random(seed);
        var palette = Game.ForPlacementEntities;
        var board = _level.EditGameController;
        List<string> states = [Text];
        for (var edit = 0; edit < 500; edit++)
        {
            var (entity, tile) = (palette[random.Next(palette.Count)], board.Tiles[random.Next(board.Tiles.Count)]);
            switch (random.Next(8))
            {
                case 6:
                    var other = board.Tiles[random.Next(board.Tiles.Count)];
                    var around = board.Tiles.FindAll(near => Math.Abs(near.X - tile.X) < 2 && Math.Abs(near.Y - tile.Y) < 2);
                    _level.Edit(() => new TileCopies(around, tile).Paste(board, other));
                    break;
                case 7 when random.Next(4) == 0:
                    _level.Resize((LevelUtility.ResizeOption)(2 * random.Next(4) + (board.Tiles.Count > 80 ? 1 : 0)));
                    break;
                case 0:
                    _level.Edit(() => entity.UndoApply(board, tile));
                    break;
                case 1:
                    _level.Edit(() => TurnAll(board, tile, random.Next(2) * 2 - 1));
                    break;
                default:
                    _level.Edit(() => Drag(board, entity, tile, random));
                    break;
            }

            if (RevertixHelper.DoStack.Count == states.Count) states.Add(Text);
            Assert.That(Text, Is.EqualTo(states[^1]), $"{entity} on {tile} changed something without reporting it.");
        }

        for (var state = states.Count - 2; state >= 0; state--)
        {
            _level.Undo();
            Assert.That(Text, Is.EqualTo(states[state]), $"Undone to {state}");
        }

        foreach (var state in states.Skip(1))
        {
            _level.Redo();
            Assert.That(Text, Is.EqualTo(state));
        }
    }

    // Places an entity on a few adjacent tiles, like a stroke of the mouse.
    private static void Drag(EditGameController board, Entity entity, Tile start, Random random)
    {
        List<Tile> stroke = [];
        for (var tile = start; tile is not null && stroke.Count < 4 && !stroke.Contains(tile); tile = tile.Next((Direction)(2 * random.Next(4))))
        {
            entity.Apply(board, tile);
            stroke.Add(tile);
        }

        entity.DragFinished(board, stroke);
    }

    private static void TurnAll(EditGameController board, Tile tile, int steps)
    {
        foreach (var entity in tile.Entities.ToArray())
            foreach (var key in "bcdnopqrstvwx") entity.OnWheelScrollCombination(board, tile, steps, key);
    }

    [Test]
    public void Edits_of_the_far_end_of_a_car_can_be_undone()
    {
        var board = _level.EditGameController;
        var rear = board.Tiles[0];
        _level.Edit(() => new DirectionClearBlockerPiece(3, CustomColorIndex.RED, Direction.UP, width: 1, height: 2).Apply(board, rear));
        var before = Text;
        _level.Edit(() => rear.Piece!.OnWheelScrollCombination(board, rear.Up, 1, 'd'));
        Assert.That(Text, Is.Not.EqualTo(before));
        _level.Undo();
        Assert.That(Text, Is.EqualTo(before));
    }

    [TestCase(1, 4, 4, TestName = "Only the front of the car was copied")]
    [TestCase(0, 4, 9, TestName = "The board has no room for the whole car")]
    public void Tiles_get_fruits_where_a_car_cannot_be_pasted(int copied, int x, int y)
    {
        var board = _level.EditGameController;
        var car = board.Tiles[0];
        new DirectionClearBlockerPiece(3, CustomColorIndex.RED, Direction.UP, width: 1, height: 2).Apply(board, car);
        var (part, place) = (board.GetTile(0, copied)!, board.GetTile(x, y)!);
        new TileCopies([part], part).Paste(board, place);
        Assert.That(place.Piece, Is.InstanceOf<NormalPiece>());
    }

    [Test]
    public void A_new_edit_clears_the_redo_history()
    {
        Put(0);
        _level.Undo();
        Put(1);
        var edited = Text;
        _level.Redo();
        Assert.That(Text, Is.EqualTo(edited));

        _level.Undo();
        Put(-1); // a click outside the board changes nothing, so the redo history stays
        _level.Redo();
        Assert.That(Text, Is.EqualTo(edited));

        void Put(int x) => _level.Edit(() =>
        {
            if (_level.EditGameController.GetTile(x, 0) is { } tile) new NormalShade(1).Apply(_level.EditGameController, tile);
        });
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Undoing_a_resize_restores_camera_areas_even_if_one_was_deleted(bool wasDeleted)
    {
        var board = _level.EditGameController;
        CameraAreas().AddRange([new() { X = new(0, 8), Y = new(5, 9) }, new() { X = new(0, 8), Y = new(0, 4) }]);
        _level.Resize(LevelUtility.ResizeOption.AddBottom);
        if (wasDeleted) CameraAreas().RemoveAt(0);
        _level.Undo();
        Assert.That(CameraAreas()[^1].Y, Is.EqualTo(new MinMax(0, 4)));

        List<CameraDetailParameter> CameraAreas() => CameraGlobalSetting.SectionsOf(board)!;
    }

    [Test]
    public void Resizing_a_board_to_its_own_size_is_not_an_edit()
    {
        _level.Resize(_level.EditGameController.Width, _level.EditGameController.Height);
        Assert.That(_level.Modified, Is.False);
    }

    [Test]
    public void Edits_of_the_previous_level_cannot_be_undone()
    {
        _level.Edit(() => new FixedBlockerPiece(1).Apply(_level.EditGameController, _level.EditGameController.Tiles[0]));
        _level.Show(LevelConverter.Save(_level.EditGameController));
        var before = Text;
        _level.Undo();
        Assert.That(Text, Is.EqualTo(before));
    }
}
