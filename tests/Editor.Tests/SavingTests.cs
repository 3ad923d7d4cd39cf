using Dovudaz.View;

namespace Custom.Tests;

/// <summary>Edits are never lost.</summary>
public sealed class SavingTests : IEditViewInitializer
{
    private static readonly CustomGameInitializer Game = new();

    private string _folder;
    private GameStage _screen;
    private EditView _editor;

    public IGameInitializer GameInitializer => Game;

    public IReadOnlyList<Entity> ForPlacementEntities { get; } = Game.ForPlacementEntities;

    private EditInspector Level => _editor.Inspector;

    private LevelFileManager FileManager => _editor.FileManager;

    private string[] Drafts => Directory.GetFiles(_folder, "*.unsaved");

    private Tile Corner => Level.EditGameController.Tiles.First(tile => tile.Visible);

    private bool HasShade => Corner.HasLayer(Layer.SHADE);

    public void Play(EditView editor)
    {
    }

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory("levels").FullName;
        File.Copy(LevelFolder.OfProject()!.FileOf(1), Path.Combine(_folder, "001.txt"));
        OpenAgain();
    }

    [TearDown]
    public void Close() => _screen.Dispose();

    [Test]
    public void Closing_the_window_asks_to_save_first()
    {
        Assert.That(_screen.World.App.MayClose(), Is.True);
        Draw();
        Assert.That(_screen.World.App.MayClose(), Is.False);
        _screen.Step();
        _screen.PressEscape();
        Assert.That(_screen.World.App.IsQuitting, Is.False);

        _screen.World.App.MayClose();
        _screen.Step();
        _screen.Press("Save");
        Assert.That((_screen.World.App.IsQuitting, Level.Modified), Is.EqualTo((true, false)));
    }

    [Test]
    public void Unsaved_edits_are_restored_unless_the_designer_discarded_them([Values] bool isDiscarded)
    {
        Draw();
        if (isDiscarded)
        {
            _screen.Step(200); // runs long enough for the editor to write a draft
            _screen.World.App.MayClose();
            _screen.Step();
            _screen.Press("Don't save");
        }

        _screen.Dispose();
        OpenAgain();
        Assert.That((HasShade, Level.Modified), Is.EqualTo((!isDiscarded, !isDiscarded)));
    }

    [Test]
    public void A_damaged_draft_does_not_hide_the_file()
    {
        File.WriteAllText(Path.ChangeExtension(FileManager.FileName, "unsaved"), "{\"tiles\":[]}");
        _screen.Dispose();
        OpenAgain();
        Assert.That((FileManager.LevelIndex, Level.Modified, Level.EditGameController.Width), Is.EqualTo((1, false, 7)));
    }

    [TestCase("My draft", true)]
    [TestCase("The file", false)]
    public void A_draft_and_a_changed_file_are_both_kept_until_one_is_saved(string answer, bool isDraft)
    {
        Draw();
        _screen.Step();
        var other = File.ReadAllText(FileManager.FileName).Replace("moves: ", "moves: 1");
        File.WriteAllText(FileManager.FileName, other);
        for (var kill = 0; kill < 3; kill++) // the program is killed before the question is answered
        {
            OpenAfterKill();
            Assert.That((Level.Modified, HasShade, File.ReadAllText(FileManager.FileName)), Is.EqualTo((false, false, other)));
        }

        _screen.Press(answer);
        Assert.That((Level.Modified, HasShade), Is.EqualTo((isDraft, isDraft)));
        Level.Edit(() => new FixedBlockerPiece(1).Apply(Level.EditGameController, Corner));
        _screen.Step();
        OpenAfterKill();
        Assert.That((Level.Modified, HasShade, Corner.Piece?.Index),
            Is.EqualTo((true, isDraft, EntityIndex.FIXED_BLOCKER_PIECE)), "edits after the answer are restored");
        _screen.PressEscape();
        if (isDraft)
        {
            Assert.That((FileManager.SaveLevel().Result, File.ReadAllText(Path.ChangeExtension(FileManager.FileName, "before"))), Is.EqualTo((true, other)));
        }
        else
        {
            _screen.World.App.MayClose();
            _screen.Step();
            _screen.Press("Don't save");
            OpenAfterKill();
            _screen.Press("My draft");
            Assert.That(HasShade, Is.True, "the first draft was kept");
        }
    }

    [Test]
    public void A_saved_draft_is_not_offered_again()
    {
        Draw();
        _screen.Step();
        var draft = Drafts.Single();
        var text = File.ReadAllText(draft);
        Assert.That(FileManager.SaveLevel().Result, Is.True);
        File.WriteAllText(draft, text); // restores the draft, as if the program had been killed before it could delete it
        OpenAfterKill();
        Assert.That((PopupUtility.CurrentPopup, FileManager.IsSaved, HasShade), Is.EqualTo(((ILevelEditorPopup?)null, true, true)));
    }

    [Test]
    public void Two_editors_with_the_same_level_keep_both_drafts()
    {
        var other = OpenInSecondEditor();
        Draw();
        _screen.Step();
        other.Level.Edit(() => new FixedBlockerPiece(1).Apply(other.Level.EditGameController, other.Level.EditGameController.Tiles[Corner.Index]));
        other.WriteDraft();
        OpenAfterKill();
        Assert.That((HasShade, Corner.Piece?.Index), Is.EqualTo((false, EntityIndex.FIXED_BLOCKER_PIECE)), "the newest draft is open");
        _screen.PressEscape();
        Assert.That(FileManager.SaveLevel().Result, Is.True);
        OpenAfterKill();
        _screen.Press("My draft");
        Assert.That(HasShade, Is.True, "the older draft was kept");
    }

    [Test]
    public void A_draft_that_another_editor_has_taken_over_is_written_again()
    {
        Draw();
        _screen.Step();
        var draft = Drafts.Single();
        var other = OpenInSecondEditor();
        other.WriteDraft();
        Assert.That(Drafts, Has.Length.EqualTo(1).And.None.EqualTo(draft));
        _screen.Step(200);
        Assert.That(Drafts, Has.Length.EqualTo(2).And.Contains(draft));
    }

    [Test]
    public void The_editor_shows_why_a_draft_cannot_be_written()
    {
        Draw();
        _screen.Step(200);
        var blocker = Directory.CreateDirectory(Drafts.Single() + ".next");
        Level.Edit(() => new FixedBlockerPiece(1).Apply(Level.EditGameController, Corner));
        _screen.Step(2);
        Assert.That(StateText(), Does.EndWith("No permission to write there"));
        blocker.Delete();
        _screen.Step(30);
        Assert.That(StateText(), Does.EndWith("No permission to write there"), "the editor tries again once a second, not in each frame");
        _screen.Step(200);
        Assert.That(StateText(), Is.EqualTo("Not saved yet"));

        string StateText() => _editor.Thing.FindAllBelow<Label>().Select(label => label.Text)
            .Single(text => text.StartsWith("Not saved", StringComparison.Ordinal));
    }

    [Test]
    public void An_invalid_level_file_is_neither_replaced_nor_hidden()
    {
        var (good, bad) = (File.ReadAllText(FileManager.FileName), "moves: many\n");
        File.WriteAllText(FileManager.FileName, bad);
        OpenAfterKill();
        Assert.That(_editor.Thing.FindAllBelow<Label>().Select(label => label.Text), Has.Some.Contains("many"));
        _screen.PressEscape();
        _screen.Step(200);
        Assert.That((FileManager.IsSaved, Directory.GetFiles(_folder)),
            Is.EqualTo((false, new[] { FileManager.FileName })), "without edits, there is no draft");

        _screen.Press(Key.S, Key.LeftControl);
        _screen.Press("Keep the file");
        Assert.That(File.ReadAllText(FileManager.FileName), Is.EqualTo(bad));
        File.WriteAllText(FileManager.FileName, good);
        OpenAfterKill();
        Assert.That((Level.EditGameController.Width, FileManager.IsSaved), Is.EqualTo((7, true)));
    }

    [TestCase(Key.Enter)]
    [TestCase(Key.S, Key.LeftControl)]
    public void Another_folder_is_used_only_after_its_full_path_was_entered(Key key, params Key[] held)
    {
        var before = File.ReadAllText(FileManager.FileName);
        Draw();
        var folder = Path.Combine(_folder, "new");
        var field = _editor.Thing.FindAllBelow<OverviewComponent>().Single().Thing.FindAllBelow<TextField>()[^1];
        FocusedField.Current.Field = field;
        _screen.Write(folder);
        _screen.Step(200);
        Assert.That(Directory.GetDirectories(_folder), Is.Empty);
        _screen.Press(key, held);
        Assert.That((FileManager.SavePath, Directory.GetDirectories(_folder)), Is.EqualTo((folder, new[] { folder })));
        Assert.That(File.ReadAllText(Path.Combine(_folder, "001.txt")), Is.EqualTo(before));
        Assert.That(LevelFileManager.LastFolder?.Path, Is.EqualTo(folder), "the next start uses this folder");
    }

    [Test]
    public void A_folder_that_cannot_be_read_is_rejected()
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName;
        using var held = new FileStream(Path.Combine(folder, "notes.txt"), FileMode.Create, FileAccess.Write, FileShare.None);
        var field = _editor.Thing.FindAllBelow<OverviewComponent>().Single().Thing.FindAllBelow<TextField>()[^1];
        FocusedField.Current.Field = field;
        Draw();
        _screen.Write(folder);
        _screen.Press(Key.S, Key.LeftControl);
        _screen.Write("ignored while the message is open");
        Assert.That((PopupUtility.CurrentPopup is null, FileManager.SavePath, field.Text, Level.Modified), Is.EqualTo((false, _folder, _folder, true)));
    }

    [Test]
    public void A_failed_save_keeps_the_edits_on_the_board()
    {
        Draw();
        var before = File.ReadAllText(FileManager.FileName);
        var blocker = Directory.CreateDirectory(FileManager.FileName + ".next");
        Assert.That((FileManager.SaveLevel().Result, Level.Modified, HasShade, File.ReadAllText(FileManager.FileName)),
            Is.EqualTo((false, true, true, before)));
        blocker.Delete();
        Assert.That(FileManager.SaveLevel().Result, Is.True);
    }

    [Test]
    public void Changes_by_another_program_are_replaced_only_after_a_question()
    {
        Draw();
        var other = File.ReadAllText(FileManager.FileName).Replace("moves: ", "moves: 1");
        File.WriteAllText(FileManager.FileName, other);
        _screen.Press(Key.S, Key.LeftControl);
        _screen.Press("Keep the file");
        Assert.That((File.ReadAllText(FileManager.FileName), Level.Modified), Is.EqualTo((other, true)));

        _screen.Press(Key.S, Key.LeftControl);
        _screen.Press("Replace it");
        Assert.That((File.ReadAllText(FileManager.FileName) == other, Level.Modified), Is.EqualTo((false, false)));
    }

    [Test]
    public void A_level_without_edits_is_reloaded_when_its_file_changes()
    {
        File.WriteAllText(FileManager.FileName, File.ReadAllText(FileManager.FileName).Replace("moves: 16", "moves: 17"));
        _screen.Step(200);
        Assert.That((Level.EditGameController.GetAllowedMove(), FileManager.IsSaved), Is.EqualTo((17, true)));
    }

    [Test]
    public void The_version_before_the_last_save_can_be_restored()
    {
        Draw();
        Assert.That(FileManager.SaveLevel().Result, Is.True);
        _screen.Press(Key.R, Key.LeftControl);
        _screen.Press("Previous version");
        Assert.That((HasShade, Level.Modified), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_new_level_gets_the_next_free_number_and_a_file()
    {
        File.Copy(FileManager.FileName, Path.Combine(_folder, "002.txt"));
        _screen.Press(Key.N, Key.LeftControl);
        Assert.That((FileManager.LevelIndex, Level.Modified, File.Exists(Path.Combine(_folder, "003.txt"))), Is.EqualTo((3, false, true)));
    }

    [Test]
    public void Selected_tiles_are_copied_and_pasted_in_one_step()
    {
        var board = Level.EditGameController;
        var (from, to) = (Corner, board.Tiles.Last(tile => tile.Visible && tile.Y == Corner.Y));
        Draw();
        Click(from);
        Press(Key.C, Key.LeftControl);
        Click(to);
        Press(Key.V, Key.LeftControl);
        Assert.That((to.HasLayer(Layer.SHADE), _editor.Selection.Cursor), Is.EqualTo((true, from)));
        Press(Key.Z, Key.LeftControl);
        Assert.That((to.HasLayer(Layer.SHADE), from.HasLayer(Layer.SHADE)), Is.EqualTo((false, true)));

        Press(Key.Escape);
        Press(Key.Right);
        Press(Key.Up, Key.LeftShift);
        Assert.That(_editor.Selection.Selected, Is.EquivalentTo([board.GetTile(from.X + 1, from.Y), board.GetTile(from.X + 1, from.Y + 1)]));
        Level.Resize(LevelUtility.ResizeOption.AddLeft);
        Assert.That(_editor.Selection.AnySelected, Is.False);
    }

    [Test]
    public void If_a_level_cannot_be_opened_the_editor_shows_why_and_the_current_number()
    {
        var longWord = new string('m', 80);
        File.WriteAllText(Path.Combine(_folder, "002.txt"), $"moves: {longWord}\n");
        FocusedField.Current.Field = _editor.Thing.FindAllBelow<OverviewComponent>().Single().Thing.FindBelow<TextField>();
        _screen.Write("2");
        _screen.Press(Key.Enter);
        var message = _editor.Thing.FindAllBelow<Label>().Single(label => label.Text.ReplaceLineEndings("").Contains(longWord));
        Assert.That(message.Extent.X, Is.LessThanOrEqualTo(message.Thing.Box!.Size.X), "long words are wrapped");
        _screen.PressEscape();
        Assert.That(_editor.Thing.FindAllBelow<OverviewComponent>().Single().Thing.FindBelow<TextField>()!.Text, Is.EqualTo("1"));
    }

    [Test]
    public void Edits_are_kept_if_the_next_level_does_not_exist()
    {
        Draw();
        _screen.Step(200);
        _screen.Press(Key.RightBracket);
        _screen.Press("Don't save");
        _screen.PressEscape(); // closes the message that the next level doesn't exist
        _screen.Step(200);
        OpenAfterKill();
        Assert.That(HasShade, Is.True);
    }

    [Test]
    public void A_changed_file_is_not_reloaded_while_a_popup_is_open()
    {
        var source = Level.EditGameController.Tiles.First(tile => tile.HasCreator());
        _screen.World.Input.ReportMove(_editor.Board.CameraOffset.PointToWorld(_editor.Board.GetTilePosition(source)));
        _screen.Step();
        _screen.Press(Key.C);
        File.WriteAllText(FileManager.FileName, File.ReadAllText(FileManager.FileName).Replace("moves: 16", "moves: 17"));
        _screen.Step(200);
        _screen.Click(_editor.Thing.FindAllBelow<CheckBox>().Single(box => box.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Balloon")).Thing);
        source = Level.EditGameController.Tiles[source.Index];
        Assert.That(source.GetEntity<Creator>()!.IsCreationAvailable(new CustomLineResistancePiece(1)), Is.True);
    }

    // Opens the editor again as after a crash: undoes all changes that the old editor makes to the files when it closes.
    private void OpenAfterKill()
    {
        var files = Directory.GetFiles(_folder).Select(file => (file, File.ReadAllBytes(file), File.GetLastWriteTimeUtc(file))).ToArray();
        _screen.Dispose();
        foreach (var file in Directory.GetFiles(_folder)) File.Delete(file);
        foreach (var (file, bytes, time) in files)
        {
            File.WriteAllBytes(file, bytes);
            File.SetLastWriteTimeUtc(file, time);
        }

        OpenAgain();
    }

    private void OpenAgain()
    {
        _screen = new() { World = { Screen = new(20.48f, 12.8f) } };
        _editor = new(this, LevelFolder.At(_folder), 1);
        _screen.World.Scenes.Active.Root.Add(_editor.Thing);
        _screen.Step(3);
    }

    private LevelFileManager OpenInSecondEditor()
    {
        var files = new LevelFileManager(new(new(Game)), LevelFolder.At(_folder));
        files.Open(1);
        return files;
    }

    private void Draw() => Level.Edit(() => new NormalShade(1).Apply(Level.EditGameController, Corner));

    private void Click(Tile tile) => _screen.Click(_editor.Board.CameraOffset.PointToWorld(_editor.Board.GetTilePosition(tile)));

    private void Press(Key key, params Key[] held) => _screen.Press(key, held);
}
