using Custom;
using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Dovudaz.View;

/// <summary>The level that is being edited: its number, its file, and whether anything of it isn't saved yet.</summary>
public sealed class EditInspector
{
    private const int NewWidth = 9;
    private const int NewHeight = 10;

    private LevelFolder _folder;
    private BoardMemory _memory;
    private BoardEdit? _lastEdit;

    /// <param name="board">With nothing on it as yet.</param>
    /// <param name="folder">Where its levels lie.</param>
    public EditInspector(EditGameController board, LevelFolder folder)
    {
        (EditGameController, _folder) = (board, folder);
        _memory = new(board);
    }

    /// <summary>Another level lies on the board, or the same one anew: whatever belonged to the former tiles is void.</summary>
    public event Action? OnLoadLevel;

    /// <summary>Something has been edited, saved, taken back or loaded.</summary>
    public event Action? Changed;

    /// <summary>Something can be mended in a panel, and the designer wants to see it.</summary>
    public event Action<PanelKind>? PanelWanted;

    public EditGameController EditGameController { get; }

    /// <summary>From 1.</summary>
    public int LevelIndex { get; private set; }

    public string FileName => _folder.FileOf(LevelIndex);

    /// <summary>The folder of the level files. Another one gets the level as it is now, as soon as it is saved.</summary>
    public string SavePath
    {
        get => _folder.Path;
        set
        {
            _folder = LevelFolder.At(value);
            Modified = true;
        }
    }

    /// <summary>The file doesn't hold all of it yet.</summary>
    public bool Modified
    {
        get;
        set
        {
            field = value;
            if (value) EditGameController.Recount();
            Changed?.Invoke();
        }
    }

    /// <summary>The one way to change what lies on the board: it can be taken back. What changes nothing isn't remembered.</summary>
    public void Edit(Action edit)
    {
        var command = new BoardEdit(_memory, edit);
        RevertixHelper.Do(command);
        if (command.HasChanged)
        {
            Modified = true;
        }
        else
        {
            RevertixHelper.DoStack.Pop();
        }

        _lastEdit = command.HasChanged ? command : null;
    }

    /// <summary>Goes on with the last edit: both are taken back together.</summary>
    public void GoOn(Action more)
    {
        if (_lastEdit is null)
        {
            Edit(more);
            return;
        }

        _lastEdit.GoOn(more);
        Modified = true;
    }

    public void Undo()
    {
        if (RevertixHelper.DoStack.Count == 0) return;
        _lastEdit = null;
        RevertixHelper.Undo();
        Modified = true;
    }

    public void Redo()
    {
        if (RevertixHelper.UndoStack.Count == 0) return;
        _lastEdit = null;
        RevertixHelper.Redo();
        Modified = true;
    }

    // Files

    /// <summary>Opens a level's file. Where that fails, the former level stays, and the designer is told why.</summary>
    public bool LoadLevel(int level)
    {
        try
        {
            Show(_folder.Read(level, EditGameController.Initializer));
            LevelIndex = level;
            Modified = false;
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            var isMissing = error is FileNotFoundException or DirectoryNotFoundException;
            Tell(isMissing ? "There is no such level" : "This level can't be read", isMissing ? _folder.FileOf(level) : $"{_folder.FileOf(level)}\n{error.Message}");
            return false;
        }
    }

    /// <summary>A plain board to start with, under a number that may have no file yet.</summary>
    public void BeginLevel(int level)
    {
        var plain = new EditGameController(EditGameController.Initializer);
        CustomLevelInitializer.LoadDefaultLevel(plain, NewWidth, NewHeight);
        Show(LevelConverter.Save(plain));
        LevelIndex = level;
        Modified = true;
    }

    /// <summary>Lays a level on the board in place of the one that is there.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public void Show(LevelData level)
    {
        LevelConverter.Load(level, new EditGameController(EditGameController.Initializer)); // a damaged one would leave the board empty
        LevelConverter.Load(level, EditGameController);
        RevertixHelper.Reset();
        (_memory, _lastEdit) = (new(EditGameController), null);
        OnLoadLevel?.Invoke();
    }

    /// <summary>One row or column more or less.</summary>
    public void Resize(LevelUtility.ResizeOption option) => Resize(() => LevelUtility.Resize(option, EditGameController));

    /// <summary>The upper left corner stays where it is.</summary>
    public void Resize(int newWidth, int newHeight) => Resize(() => LevelUtility.Resize(newWidth, newHeight, EditGameController));

    private void Resize(Func<EditGameController> resize)
    {
        try
        {
            Show(LevelConverter.Save(resize()));
            Modified = true;
        }
        catch (InvalidDataException error)
        {
            Tell("The board can't have this size", error.Message);
        }
    }

    /// <summary>Writes the level into its file, unless it breaks a rule of the game.</summary>
    /// <returns>Whether the file now holds it.</returns>
    public bool SaveLevel()
    {
        if (!CheckLevelClearVerification()) return false;
        try
        {
            _folder.Write(LevelIndex, LevelConverter.Save(EditGameController), EditGameController.Initializer);
            Modified = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell("The level isn't saved", error.Message);
            return false;
        }
    }

    /// <summary>The same, and says so too when all is well.</summary>
    public void CheckLevel()
    {
        if (FindFlaws() is [_, ..] findings) Tell(findings);
        else Tell("All is well", "This level keeps all rules of the game.");
    }

    /// <summary>Holds the level against all rules of the game, and shows together what breaks them.</summary>
    public bool CheckLevelClearVerification()
    {
        var findings = FindFlaws();
        if (!Array.Exists(findings, finding => finding.Flaw.IsError)) return true;
        Tell(findings);
        return false;
    }

    // In a copy, as it would begin: goals count what lies on the board when a level is loaded.
    private (string Rule, LevelFlaw Flaw)[] FindFlaws()
    {
        var level = new EditGameController(EditGameController.Initializer);
        try
        {
            LevelConverter.Load(LevelConverter.Save(EditGameController), level);
            return [.. level.Initializer.Verifiers.SelectMany(rule => rule.CheckLevel(level).Flaws, (rule, flaw) => (rule.Name, flaw))];
        }
        catch (InvalidDataException error)
        {
            return [("", new(error.Message, IsError: true, null, null))];
        }
    }

    private void Tell((string Rule, LevelFlaw Flaw)[] findings) =>
        PopupUtility.Show(new LevelCheckPopup(EditGameController, findings, tile => (EditGameController.View as EditGameView)?.PointAt(tile), kind => PanelWanted?.Invoke(kind)));

    /// <summary>Offers to save what isn't saved yet.</summary>
    /// <returns>Whether the file holds the level.</returns>
    public async Task<bool> CheckModifiedLevel() => !Modified || (await AskToSave() == true && SaveLevel());

    public Task MovePrevLevel() => LevelIndex > 1 ? GoTo(LevelIndex - 1) : Task.CompletedTask;

    public Task MoveNextLevel() => GoTo(LevelIndex + 1);

    /// <summary>Opens another level. Edits are only dropped when the designer says so.</summary>
    public async Task GoTo(int level)
    {
        if (await MayLeave()) LoadLevel(level);
    }

    /// <summary>The same, also where there is no file yet: there a new level begins.</summary>
    public async Task GoToAny(int level)
    {
        if (_folder.Has(level)) await GoTo(level);
        else if (await MayLeave()) BeginLevel(level);
    }

    private async Task<bool> MayLeave() => !Modified || await AskToSave() switch
    {
        true => SaveLevel(),
        false => true,
        null => false,
    };

    // Null: he has thought better of it.
    private static Task<bool?> AskToSave() =>
        PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save");

    private static void Tell(string title, string message) => PopupUtility.ShowMessageBox(title, message, "OK").Forget();
}
