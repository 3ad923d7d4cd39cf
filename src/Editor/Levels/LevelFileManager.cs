using Coppermere.Storage;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using Dovudaz.View;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>Opens and saves levels. Asks before edits are lost, and reports errors.</summary>
public sealed class LevelFileManager
{
    private const int NewWidth = 9;
    private const int NewHeight = 10;
    private const string LastIndex = "LAST_INDEX";
    private const string LastPath = "DOVUDAZ_STANDALONE_LAST_EDIT_PATH_KEY";

    private readonly DraftKeeper _draft;
    private LevelFolder _folder;
    private string? _written; // content of the level's file when it was last read or written; null if there was no file
    private bool _isInFile; // the file contains the level, apart from edits since it was opened or saved

    /// <param name="level">The open level.</param>
    /// <param name="folder">Folder of the level files.</param>
    public LevelFileManager(EditInspector level, LevelFolder folder)
    {
        Level = level;
        _folder = folder;
        _draft = new(level);
        Difficulty = new(level.EditGameController, folder.Path);
        RememberFolder();
    }

    /// <summary>Raised when the designer clicks a problem that can be fixed in a panel, to open this panel.</summary>
    public event Action<PanelKind>? PanelWanted;

    /// <summary>Gets the number and text of a level. Returns true if the editor of another game opens it instead.</summary>
    public Func<int, string, bool>? TryOpenElsewhere { get; set; }

    public EditInspector Level { get; }

    public DifficultyKeeper Difficulty { get; }

    /// <summary>Number of the level that was edited last.</summary>
    public static int LastLevelIndex => Math.Max(1, Preferences.Current.GetInt(LastIndex, 1));

    /// <summary>Folder of the level that was edited last. Null for the project's own levels, or if the folder no longer exists.</summary>
    public static LevelFolder? LastFolder => Preferences.Current.GetString(LastPath) is var path && Directory.Exists(path) ? LevelFolder.At(path) : null;

    /// <summary>Number of the open level, from 1. 0 before the first level is opened.</summary>
    public int LevelIndex
    {
        get;
        private set
        {
            field = value;
            PreferenceSaver.Set(LastIndex, value);
        }
    }

    public string FileName => _folder.FileOf(LevelIndex);

    /// <summary>The file contains the level as it is in the editor.</summary>
    public bool IsSaved => _isInFile && !Level.Modified;

    /// <summary>Folder of the level files. After a change, the open level goes to the new folder when it is saved.</summary>
    public string SavePath
    {
        get => _folder.Path;
        set
        {
            if (value == SavePath) return;
            _folder = LevelFolder.At(value);
            RememberFolder();
            Difficulty.MoveTo(value);
            _isInFile = false;
            _draft.Begin(_folder.ReadDraft(LevelIndex, Game));
            Level.SendChanged(); // makes the editor write unsaved edits to a draft in the new folder
        }
    }

    /// <summary>Short reason why the unsaved edits can't be written to a draft. Null if they can.</summary>
    public string? DraftFault => _draft.Fault;

    private EditGameController Board => Level.EditGameController;

    private IGameInitializer Game => Board.Initializer;

    // Doesn't store the project's own folder, because the next start may use another copy of the project.
    private void RememberFolder() => PreferenceSaver.Set(LastPath, SavePath == LevelFolder.OfProject()?.Path ? "" : Path.GetFullPath(SavePath));

    /// <summary>
    /// Opens a level, with its unsaved edits if the file hasn't changed since. If neither can be read, the current level
    /// stays open and the designer sees the reason.
    /// </summary>
    public bool LoadLevel(int level)
    {
        try
        {
            var text = _folder.TextOf(level);
            if (text is not null && TryOpenElsewhere?.Invoke(level, text) == true) return true;
            var draft = _folder.ReadDraft(level, Game);
            if (draft is not null && (text is null || text == draft.OriginalText || _folder.FindFault(level, Game) is not null))
            {
                (LevelIndex, _written, _isInFile) = (level, draft.OriginalText, false);
                ShowDraft(draft);
                LevelFileQuestions.ShowMessage("Unsaved edits restored", "The level is shown as you left it.");
                return true;
            }

            Level.Show(_folder.Read(level, Game));
            (LevelIndex, _written, _isInFile) = (level, text, true);
            _draft.Begin(draft);
            Difficulty.Begin(level);
            if (JsonSerializationManager.Save(Board) == draft?.Level && (draft.UnsavedDifficulty ?? Difficulty.Value) == Difficulty.Value)
                _draft.Delete(); // the draft is the same as the file, so it isn't needed
            Level.Modified = false;
            if (_draft.RejectedDraft is not null) OfferDraft(_draft.RejectedDraft).Forget();
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Level.SendChanged(); // the current level stays open, so it gets a draft again if the designer has just discarded it
            var file = _folder.FileOf(level);
            if (error is FileNotFoundException or DirectoryNotFoundException) LevelFileQuestions.ShowMessage("There is no such level", file);
            else LevelFileQuestions.ShowMessage("This level can't be read", $"{file}\n{error.Message}");
            return false;
        }
    }

    /// <summary>Reloads the level when another program has changed its file, unless there are unsaved edits.</summary>
    public void ReloadIfChanged()
    {
        if (Difficulty.Reload()) Level.SendChanged();
        if (!IsSaved || PopupUtility.CurrentPopup is not null) return; // no reload while a popup is open, because it may show something of the current level
        try
        {
            if (_folder.TextOf(LevelIndex) is { } text && text != _written && _folder.FindFault(LevelIndex, Game) is null) LoadLevel(LevelIndex);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Warning($"Level {LevelIndex} can't be read just now: {error.Message}");
        }
    }

    /// <summary>Opens the level with which the editor starts. If it has no file, or if the file can't be read, starts with a plain board.</summary>
    public void Open(int level)
    {
        if (!_folder.Has(level) || !LoadLevel(level)) BeginLevel(level);
    }

    /// <summary>Starts a new level with a plain board.</summary>
    public void BeginLevel(int level)
    {
        ShowPlain(NewWidth, NewHeight);
        (LevelIndex, _written, _isInFile) = (level, null, false);
        Difficulty.Begin(level);
        _draft.Begin(null);
        Level.Modified = false;
    }

    /// <summary>Creates a plain board under the next free number after the open level, and saves it at once.</summary>
    public async Task CreateNewLevel()
    {
        if (!await ConfirmLeaving()) return;
        BeginLevel(_folder.FindEmptyIndex(LevelIndex));
        await SaveLevel();
    }

    /// <summary>
    /// Resets the level. The designer chooses between a plain board and the version before the last save. The file doesn't
    /// change until the level is saved.
    /// </summary>
    public async Task InitializeLevel()
    {
        var hasPreviousVersion = _folder.HasPreviousVersion(LevelIndex);
        var isPlain = await LevelFileQuestions.AskForPlainBoard(hasPreviousVersion);
        if (isPlain == true) ShowPlain(Board.Width, Board.Height);
        else if (isPlain is null || !hasPreviousVersion || !ShowPreviousVersion()) return;
        Level.Modified = true;
    }

    /// <summary>Saves the level, unless it breaks a rule of the game. Asks first if another program has changed the file.</summary>
    /// <returns>Whether the level is saved.</returns>
    public async Task<bool> SaveLevel()
    {
        if (!LevelCheck.Passes(Board, ShowPanel)) return false;
        try
        {
            var wasChangedElsewhere = _folder.TextOf(LevelIndex) is { } text && text != _written;
            if (wasChangedElsewhere && !await LevelFileQuestions.AskToReplace(_folder.FindFault(LevelIndex, Game))) return false;
            Difficulty.Save(); // must be first: if the difficulty can't be saved, the level must still count as unsaved
            _written = _folder.Write(LevelIndex, LevelConverter.Save(Board), Game, _written);
            _isInFile = true;
            Level.Modified = false;
            _draft.Delete();
            return true;
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
        {
            LevelFileQuestions.ShowMessage("The level isn't saved", error.Message);
            return false;
        }
    }

    /// <summary>Writes unsaved edits to a draft next to the file. They are restored when the level is opened again.</summary>
    public void WriteDraft() => _draft.WriteIfNeeded(_folder, LevelIndex,
        () => new(JsonSerializationManager.Save(Board), _written, _draft.RejectedDraft, Difficulty.UnsavedDifficulty));

    /// <summary>Opens the folder of the level files in the system's file manager.</summary>
    public void OpenFolder()
    {
        if (!FileBrowser.Open(SavePath)) LevelFileQuestions.ShowMessage("This folder can't be shown", SavePath);
    }

    /// <summary>Shows all problems that the rules of the game find in the level.</summary>
    public void CheckLevel() => LevelCheck.Show(Board, ShowPanel);

    private void ShowPanel(PanelKind kind) => PanelWanted?.Invoke(kind);

    // Switching to another level

    /// <summary>Offers to save unsaved edits.</summary>
    /// <returns>Whether the level is saved.</returns>
    public async Task<bool> CheckModifiedLevel() => IsSaved || (await LevelFileQuestions.AskToSave() == true && await SaveLevel());

    public Task MovePrevLevel() => LevelIndex > 1 ? GoTo(LevelIndex - 1) : Task.CompletedTask;

    public Task MoveNextLevel() => GoTo(LevelIndex + 1);

    /// <summary>Opens another level. Asks before edits are discarded.</summary>
    public async Task GoTo(int level)
    {
        if (await ConfirmLeaving()) LoadLevel(level);
    }

    /// <summary>Like <see cref="GoTo"/>, but starts a new level if there is no file.</summary>
    public async Task OpenOrCreate(int level)
    {
        if (_folder.Has(level)) await GoTo(level);
        else if (await ConfirmLeaving()) BeginLevel(level);
    }

    /// <returns>False if the designer wants to stay, or if the level couldn't be saved.</returns>
    public async Task<bool> ConfirmLeaving()
    {
        if (!Level.Modified) return true;
        if (await LevelFileQuestions.AskToSave() is not { } saves) return false;
        if (saves) return await SaveLevel();
        _draft.Discard(_folder, LevelIndex);
        return true;
    }

    private async Task OfferDraft(Draft draft)
    {
        if (await LevelFileQuestions.AskForDraft()) ShowDraft(draft);
    }

    private void ShowDraft(Draft draft)
    {
        Level.Show(JsonSerializationManager.Read(draft.Level, Game));
        _draft.Begin(draft, isShown: true);
        Difficulty.Begin(LevelIndex, draft.UnsavedDifficulty);
        Level.Modified = true;
    }

    private void ShowPlain(int width, int height)
    {
        var plain = new EditGameController(Game);
        CustomLevelInitializer.LoadDefaultLevel(plain, width, height);
        (plain.Author, plain.Description) = (Board.Author, "");
        Level.Show(LevelConverter.Save(plain));
    }

    private bool ShowPreviousVersion()
    {
        try
        {
            Level.Show(_folder.ReadPreviousVersion(LevelIndex, Game));
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            LevelFileQuestions.ShowMessage("The previous version can't be read", error.Message);
            return false;
        }
    }
}
