using Dovudaz.BaseSerializer;
using Dovudaz.View;
using VelModule.Revertix;

namespace Custom.Tests;

/// <summary>Edits levels with the mouse, as in the game's window.</summary>
public sealed class EditorPageTests : IEditViewInitializer
{
    private static readonly CustomGameInitializer Game = new();

    private readonly List<int> _played = [];
    private string _folder;
    private GameStage _screen;
    private EditView _editor;

    public IGameInitializer GameInitializer => Game;

    public IReadOnlyList<Entity> ForPlacementEntities { get; } = Game.ForPlacementEntities;

    private string FileText => File.ReadAllText(_editor.FileManager.FileName);

    private EditGameController Board => _editor.Inspector.EditGameController;

    public void Play(EditView editor) => _played.Add(editor.FileManager.LevelIndex);

    [SetUp]
    public void Open()
    {
        _played.Clear();
        _folder = Directory.CreateTempSubdirectory("levels").FullName;
        var project = LevelFolder.OfProject()!;
        foreach (var level in (int[])[1, 2]) File.Copy(project.FileOf(level), Path.Combine(_folder, Path.GetFileName(project.FileOf(level))));
        _screen = new() { World = { Screen = new(20.48f, 12.8f), TimeScale = 10 } }; // as if a tester had sped up the game before
        _editor = new(this, LevelFolder.At(_folder), 1);
        _screen.World.Scenes.Active.Root.Add(_editor.Thing);
        _screen.Step(3);
    }

    [TearDown]
    public void Close() => _screen.Dispose();

    [Test]
    public void Fast_strokes_have_no_gaps_and_each_tile_can_be_undone()
    {
        SelectInPalette(EntityIndex.FIXED_BLOCKER_PIECE);
        var row = Board.Tiles.Where(tile => tile.Visible && tile.Y == 1).ToArray();
        var before = LevelText.Print(LevelConverter.Save(Board), Game);
        Drag(row[0], row[^1]);
        Assert.That(row.Select(tile => tile.Piece?.Index), Is.All.EqualTo(EntityIndex.FIXED_BLOCKER_PIECE));
        Assert.That(RevertixHelper.DoStack, Has.Count.EqualTo(row.Length));

        foreach (var _ in row) Press(Key.Z, Key.LeftControl);
        Assert.That(LevelText.Print(LevelConverter.Save(Board), Game), Is.EqualTo(before));
    }

    [Test]
    public void The_right_button_erases_the_selected_entity()
    {
        SelectInPalette(EntityIndex.NORMAL_SHADE);
        var tile = Board.Tiles.First(tile => tile.Visible);
        Drag(tile, tile);
        Assert.That(tile.HasLayer(Layer.SHADE));
        _screen.World.Input.ReportMove(PositionOf(tile));
        _screen.Step();
        Press(Key.RightButton);
        Assert.That(tile.HasLayer(Layer.SHADE), Is.False);

        var palette = _editor.Thing.FindAllBelow<EditTool>().Single().Thing;
        _screen.World.Input.ReportMove(palette.FindAllBelow<Touchable>().First(entry => entry.Thing.Name == "NORMAL_PIECE").Thing.WorldPosition);
        _screen.Step();
        Press(Key.RightButton);
        Drag(tile, tile);
        Assert.That(tile.HasLayer(Layer.SHADE), Is.False, "nothing is selected in the palette");
    }

    [Test]
    public void The_board_is_editable_where_the_palette_is_scrolled_out_of_sight()
    {
        _screen.World.Screen = new(7.2f, 12.8f); // in a tall window, the palette is below the board
        _screen.Step(3);
        SelectInPalette(EntityIndex.BOMB_PIECE);
        var scroll = _editor.Thing.FindAllBelow<EditTool>().Single().Thing.FindAllBelow<Scroll>().First();
        scroll.JumpTo(scroll.End);
        _screen.Step(3);
        var tiles = Board.Tiles.Where(tile => tile.Visible).ToArray();
        foreach (var tile in tiles) Drag(tile, tile);
        Assert.That(tiles.Select(tile => tile.Piece?.Index), Is.All.EqualTo(EntityIndex.BOMB_PIECE));
    }

    [Test]
    public void A_click_repeats_an_undone_edit_and_shows_hidden_layers_again()
    {
        var tile = Board.Tiles.First(tile => tile.Visible);
        _editor.Inspector.Edit(() => new CustomNormalPiece(CustomColorIndex.RED).Apply(Board, tile));
        _editor.Inspector.Edit(() => new NormalShade(1).Apply(Board, tile));
        SelectInPalette(EntityIndex.NORMAL_PIECE);
        Drag(tile, tile);
        Press(Key.Z, Key.LeftControl);
        _editor.Board.LayerUp();
        Assert.That((tile.Piece!.GetColor(), _editor.Board.HidesLayers), Is.EqualTo((CustomColorIndex.RED, true)));
        Drag(tile, tile);
        Assert.That((tile.Piece!.GetColor(), _editor.Board.HidesLayers), Is.EqualTo((ColorIndex.RANDOM, false)));
    }

    [Test]
    public void Edits_are_kept_until_the_question_to_save_is_answered()
    {
        SelectInPalette(EntityIndex.NORMAL_SHADE);
        Drag(Board.Tiles[0], Board.Tiles[^1]);
        var before = FileText;
        Press(Key.RightBracket);
        Press(Key.RightBracket); // keys do nothing while a question is open
        _screen.PressEscape();
        Assert.That((_editor.FileManager.LevelIndex, _editor.Inspector.Modified, FileText), Is.EqualTo((1, true, before)));

        Press(Key.RightBracket);
        _screen.Press("Don't save");
        Assert.That((_editor.FileManager.LevelIndex, _editor.Inspector.Modified), Is.EqualTo((2, false)));
    }

    [Test]
    public void A_level_must_be_saved_before_it_is_played()
    {
        SelectInPalette(EntityIndex.NORMAL_SHADE);
        var tile = Board.Tiles.First(tile => tile.Visible);
        Drag(tile, tile);
        var before = FileText;
        Press(Key.A);
        Assert.That(_played, Is.Empty);
        _screen.Press("Save");
        Assert.That(_played, Is.EqualTo(new[] { 1 }));
        Assert.That(FileText, Is.Not.EqualTo(before));
        Assert.That(FileText.Split('\n')[0], Is.EqualTo(before.Split('\n')[0]), "the description is kept");
    }

    [Test]
    public void Panels_work_after_a_resize_and_explain_invalid_input()
    {
        var (width, moves) = (Board.Width, Board.AllowedMove);
        var oneMoreAtTheLeft = _editor.Thing.FindAllBelow<ResizeComponent>().Single().Thing.FindAllBelow<IconButton>()[1];
        _screen.Click(oneMoreAtTheLeft.Thing);
        _screen.Step(2);
        Assert.That(Board.Width, Is.EqualTo(width + 1));

        _editor.Inspector.Modified = true;
        FocusedField.Current.Field = _editor.Thing.FindAllBelow<ClearInfoComponent>().Single().Thing.FindBelow<TextField>();
        Press(Key.S, Key.LeftControl);
        Assert.That(_editor.FileManager.IsSaved, Is.True, "also while a text field has the focus");

        WriteMoves("0");
        Assert.That((Board.AllowedMove, _editor.Tips.Thing.FindBelow<Label>()?.Text), Is.EqualTo((moves, "Enter a number from 1 to 999")));
        WriteMoves("77");
        Press(Key.Enter);
        Assert.That((Board.AllowedMove, _editor.Tips.Thing.FindBelow<Label>()), Is.EqualTo((77, (Label?)null)));
    }

    [Test]
    public void A_click_on_a_creator_opens_its_popup_and_each_change_can_be_undone()
    {
        SelectInPalette(EntityIndex.CREATOR_PIECE);
        var tile = Board.Tiles.First(tile => tile.Visible);
        Drag(tile, tile);
        Assert.That(PopupUtility.CurrentPopup, Is.Null);
        Drag(tile, tile);
        _screen.Click(_editor.Thing.FindAllBelow<CheckBox>().Single(box => box.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Balloon")).Thing);
        Assert.That(MakesBalloons(), Is.True);

        Press(Key.Escape);
        Press(Key.Z, Key.LeftControl);
        Assert.That((PopupUtility.CurrentPopup, MakesBalloons()), Is.EqualTo(((ILevelEditorPopup?)null, false)));

        bool MakesBalloons() => tile.GetEntity<Creator>()!.IsCreationAvailable(new CustomLineResistancePiece(1));
    }

    [Test]
    public void A_check_uses_the_current_board_and_leads_to_its_problems()
    {
        var portal = Board.Tiles.First(tile => tile.Visible);
        _editor.Inspector.Edit(() => new EntrancePortal(Direction.DOWN, 7).Apply(Board, portal));
        Board.Missions[0] = new CustomDestroyEntityMission(new TreasurePiece()) { Parameter = { Goal = 3 } };
        Assert.That(_editor.FileManager.SaveLevel().Result, Is.False);
        _screen.Step();
        Assert.That(_editor.Thing.FindAllBelow<Label>().Select(label => label.Text), Has.Some.Contains("more than there is").And.Some.Contains("Gate 7"));

        _screen.Click(_editor.Thing.FindAllBelow<Label>().Last(label => label.Text == "Show").Thing);
        Assert.That(PopupUtility.CurrentPopup, Is.Null);
        Assert.That(_editor.Board.Marks.Child("Pointer"), Has.Property("Active").True.And.Property("Position").EqualTo(_editor.Board.GetTilePosition(portal)));

        var goals = _editor.Thing.FindAllBelow<ClearInfoComponent>().Single();
        goals.IsFolded = true;
        _editor.FileManager.CheckLevel();
        _screen.Step();
        _screen.Press("Show"); // opens the panel of the goals, because this problem has no tile
        Assert.That(goals.IsFolded, Is.False);
    }

    private void WriteMoves(string number)
    {
        var goals = _editor.Thing.FindAllBelow<ClearInfoComponent>().Single();
        FocusedField.Current.Field = goals.Thing.FindBelow<TextField>();
        _screen.Write(number);
    }

    [Test]
    public void Copied_tiles_can_be_pasted_into_another_level()
    {
        var tile = Board.Tiles.First(tile => tile.Piece is NormalPiece);
        SelectInPalette(EntityIndex.FIXED_BLOCKER_PIECE);
        Drag(tile, tile);
        Press(Key.Escape);
        Press(Key.S, Key.LeftControl);
        Drag(tile, tile);
        Press(Key.C, Key.LeftControl);
        Press(Key.RightBracket);
        Press(Key.V, Key.LeftControl);
        Assert.That((_editor.FileManager.LevelIndex, Board.GetTile(tile.X, tile.Y)!.Piece?.Index), Is.EqualTo((2, EntityIndex.FIXED_BLOCKER_PIECE)));

        Press(Key.C, Key.LeftControl); // nothing is selected in this level, so this clears the clipboard
        Assert.That((CopyAndPasteHelper.HasCopied(), _editor.Selection.TempCursor), Is.EqualTo((false, (Tile?)null)));
    }

    [Test]
    public void Playing_a_level_clears_the_clipboard_and_its_mark()
    {
        Drag(Board.Tiles[0], Board.Tiles[0]);
        Press(Key.C, Key.LeftControl);
        _editor.Thing.Active = false;
        _editor.Thing.Active = true;
        Assert.That((CopyAndPasteHelper.HasCopied(), _editor.Selection.TempCursor), Is.EqualTo((false, (Tile?)null)));
    }

    [Test]
    public void The_editor_runs_at_normal_speed() => Assert.That(_screen.World.TimeScale, Is.EqualTo(1));

    private void SelectInPalette(EntityIndex kind) => _screen.Click($"{kind}");

    private Vector2 PositionOf(Tile tile) => _editor.Board.CameraOffset.PointToWorld(_editor.Board.GetTilePosition(tile));

    // Drags the mouse in a single step, as in a game with a low frame rate.
    private void Drag(Tile from, Tile to)
    {
        _screen.World.Input.ReportMove(PositionOf(from));
        _screen.Step();
        _screen.World.Input.ReportDown(PositionOf(from));
        _screen.Step();
        _screen.World.Input.ReportMove(PositionOf(to));
        _screen.World.Input.ReportUp(PositionOf(to));
        _screen.Step(3);
    }

    private void Press(Key key, params Key[] held) => _screen.Press(key, held);
}
