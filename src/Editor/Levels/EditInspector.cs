using Coppermere.Storage;
using Custom;
using Dovudaz.BaseSerializer;
using VelModule.Revertix;
using VovUzorudid.Diagnostics;

namespace Dovudaz.View;

/// <summary>The level that is being edited: its number, its file, and whether anything of it isn't saved yet.</summary>
public sealed class EditInspector
{
    private const int NewWidth = 9;
    private const int NewHeight = 10;
    private const string LastIndex = "LAST_INDEX";

    private LevelFolder _folder;
    private readonly BoardMemory _memory;
    private BoardEdit? _lastEdit;
    private string? _written; // what the file held when this editor last saw it
    private bool _isDraftOld;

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

    /// <summary>The level that was edited last.</summary>
    public static int LastLevelIndex => Math.Max(1, Preferences.Current.GetInt(LastIndex, 1));

    /// <summary>From 1.</summary>
    public int LevelIndex
    {
        get;
        private set
        {
            field = value;
            Preferences.Current.SetInt(LastIndex, value);
            Preferences.Current.Save();
        }
    }

    public string FileName => _folder.FileOf(LevelIndex);

    /// <summary>The folder of the level files. Another one gets the level as it is now, as soon as it is saved.</summary>
    public string SavePath
    {
        get => _folder.Path;
        set
        {
            _folder.DropDraft(LevelIndex);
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
            field = _isDraftOld = value;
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
            var draft = _folder.ReadDraft(level, EditGameController.Initializer);
            var text = _folder.TextOf(level);
            Show(draft ?? _folder.Read(level, EditGameController.Initializer));
            (LevelIndex, _written) = (level, text);
            Modified = draft is not null;
            if (draft is not null) Tell("You left this level unsaved", "Here it is, as you left it.");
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
        ShowPlain(NewWidth, NewHeight);
        (LevelIndex, _written) = (level, null);
        Modified = true;
    }

    /// <summary>A plain board under the next number that is free, saved at once.</summary>
    public async Task CreateNewLevel()
    {
        if (!await MayLeave()) return;
        BeginLevel(_folder.FindEmptyIndex(LevelIndex));
        await SaveLevel();
    }

    /// <summary>Starts this level anew, or takes it back to what the last save has overwritten. The file keeps what it has until it is saved.</summary>
    public async Task InitializeLevel()
    {
        var hasFormer = _folder.HasFormer(LevelIndex);
        var isPlain = await (hasFormer
            ? PopupUtility.ShowMessageBox("Start this level anew?", "With a plain board, or with the level as it was before you last saved it.", "Plain board", "As it was")
            : PopupUtility.ShowMessageBox("Start this level anew?", "All that lies on the board goes.", "Plain board", "Keep it"));
        if (isPlain == true) ShowPlain(EditGameController.Width, EditGameController.Height);
        else if (isPlain is null || !hasFormer || !ShowFormer()) return;
        Modified = true;
    }

    /// <summary>Opens a level in place of the one that is there. What was done to that one can't be taken back any more.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public void Show(LevelData level)
    {
        Lay(level);
        RevertixHelper.Reset();
    }

    /// <summary>One row or column more or less.</summary>
    public void Resize(LevelUtility.ResizeOption option) => Resize(board => LevelUtility.Resize(option, board));

    /// <summary>The upper left corner stays where it is.</summary>
    public void Resize(int newWidth, int newHeight) => Resize(board => LevelUtility.Resize(newWidth, newHeight, board));

    /// <summary>Writes the level into its file, unless it breaks a rule of the game. Asks first if another program has written there.</summary>
    /// <returns>Whether the file now holds it.</returns>
    public async Task<bool> SaveLevel()
    {
        if (!LevelCheck.Passes(EditGameController, ShowPanel)) return false;
        try
        {
            if (_folder.TextOf(LevelIndex) is { } text && text != _written && !await AskToReplace()) return false;
            _written = _folder.Write(LevelIndex, LevelConverter.Save(EditGameController), EditGameController.Initializer, _written);
            Modified = false;
            _folder.DropDraft(LevelIndex);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell("The level isn't saved", error.Message);
            return false;
        }
    }

    /// <summary>Keeps what isn't saved beside the file. The next time that the level is opened it is there again.</summary>
    public void KeepDraft()
    {
        if (!_isDraftOld) return;
        _isDraftOld = false;
        try
        {
            _folder.KeepDraft(LevelIndex, EditGameController);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Warning($"The edits of level {LevelIndex} are only in memory: {error.Message}");
        }
    }

    /// <summary>Names another author in the files of several levels. Those that are missing or damaged stay as they are, and are told in the log.</summary>
    public void ChangeAuthors(int start, int end, string author)
    {
        for (var level = start; level <= end; level++)
        {
            try
            {
                var (text, data) = (_folder.TextOf(level), _folder.Read(level, EditGameController.Initializer));
                var board = new EditGameController(EditGameController.Initializer);
                LevelConverter.Load(data, board);
                Debugger.Info($"Author Changed: {level}, {board.Author} to {author}");
                board.Author = author;
                var written = _folder.Write(level, LevelConverter.Save(board), board.Initializer, text);
                if (level == LevelIndex && text == _written) _written = written;
            }
            catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
            {
                Debugger.Warning($"Level Not Found: {level} ({error.Message})");
            }
        }
    }

    /// <summary>Shows the level files in the program that the computer has for them.</summary>
    public void OpenFolder()
    {
        if (!FileBrowser.Open(SavePath)) Tell("This folder can't be shown", SavePath);
    }

    /// <summary>Shows all that the rules of the game find in the level.</summary>
    public void CheckLevel() => LevelCheck.Show(EditGameController, ShowPanel);

    private void ShowPanel(PanelKind kind) => PanelWanted?.Invoke(kind);

    // Leaving

    /// <summary>Offers to save what isn't saved yet.</summary>
    /// <returns>Whether the file holds the level.</returns>
    public async Task<bool> CheckModifiedLevel() => !Modified || (await AskToSave() == true && await SaveLevel());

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

    /// <returns>False: the designer stays, or the level couldn't be saved.</returns>
    public async Task<bool> MayLeave()
    {
        if (!Modified) return true;
        if (await AskToSave() is not { } saves) return false;
        if (saves) return await SaveLevel();
        _folder.DropDraft(LevelIndex);
        _isDraftOld = false;
        return true;
    }

    private void Resize(Func<EditGameController, EditGameController> resize)
    {
        try
        {
            RevertixHelper.Do(new BoardResize(EditGameController, _memory, resize, Lay));
            RevertixHelper.UndoStack.Clear(); // its places belong to the other size
            Modified = true;
        }
        catch (InvalidDataException error)
        {
            RevertixHelper.DoStack.Pop();
            Tell("The board can't have this size", error.Message);
        }
    }

    private void Lay(LevelData level)
    {
        LevelConverter.Load(level, new EditGameController(EditGameController.Initializer)); // a damaged one would leave the board empty
        LevelConverter.Load(level, EditGameController);
        _memory.Learn();
        _lastEdit = null;
        OnLoadLevel?.Invoke();
    }

    private void ShowPlain(int width, int height)
    {
        var plain = new EditGameController(EditGameController.Initializer);
        CustomLevelInitializer.LoadDefaultLevel(plain, width, height);
        (plain.Author, plain.Description) = (EditGameController.Author, "");
        Show(LevelConverter.Save(plain));
    }

    private bool ShowFormer()
    {
        try
        {
            Show(_folder.ReadFormer(LevelIndex, EditGameController.Initializer));
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Tell("It can't be read any more", error.Message);
            return false;
        }
    }

    // Null: he has thought better of it.
    private static Task<bool?> AskToSave() =>
        PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save");

    private static async Task<bool> AskToReplace() =>
        await PopupUtility.ShowMessageBox("The file has changed", "Another program has written into this level's file. Put yours in its place?", "Replace it", "Keep the file") == true;

    private static void Tell(string title, string message) => PopupUtility.ShowMessageBox(title, message, "OK").Forget();
}
