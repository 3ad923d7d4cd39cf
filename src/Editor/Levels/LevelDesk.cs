using Coppermere.Storage;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using Dovudaz.View;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>Where levels are opened, kept and saved. It asks before anything is lost, and tells what has gone wrong.</summary>
public sealed class LevelDesk
{
    private const int NewWidth = 9;
    private const int NewHeight = 10;
    private const string LastIndex = "LAST_INDEX";
    private const string LastPath = "DOVUDAZ_STANDALONE_LAST_EDIT_PATH_KEY";

    private readonly DraftKeeper _draft;
    private LevelFolder _folder;
    private string? _written; // what the file held when this editor last saw it
    private bool _isInFile; // as it was before the last edits

    /// <param name="level">The one that lies on the desk.</param>
    /// <param name="folder">The folder of the files.</param>
    public LevelDesk(EditInspector level, LevelFolder folder)
    {
        (Level, _folder, _draft, Difficulty) = (level, folder, new(level), new(level.EditGameController, folder.Path));
        RememberFolder();
    }

    /// <summary>Something can be mended in a panel, and the designer wants to see it.</summary>
    public event Action<PanelKind>? PanelWanted;

    /// <summary>Asked with a level's number and text: whoever says yes opens it in the editor of another game.</summary>
    public Func<int, string, bool>? OpensElsewhere { get; set; }

    public EditInspector Level { get; }

    public DifficultyKeeper Difficulty { get; }

    /// <summary>The level that was edited last.</summary>
    public static int LastLevelIndex => Math.Max(1, Preferences.Current.GetInt(LastIndex, 1));

    /// <summary>Where it lies. Null for the project's own levels, and for a folder that is gone.</summary>
    public static LevelFolder? LastFolder => Preferences.Current.GetString(LastPath) is var path && Directory.Exists(path) ? LevelFolder.At(path) : null;

    /// <summary>From 1.</summary>
    public int LevelIndex
    {
        get;
        private set
        {
            field = value;
            Remember.Set(LastIndex, value);
        }
    }

    public string FileName => _folder.FileOf(LevelIndex);

    /// <summary>The file holds all that is seen.</summary>
    public bool IsSaved => _isInFile && !Level.Modified;

    /// <summary>The folder of the level files. Another one gets the level as it is now, as soon as it is saved.</summary>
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
            Level.SendChanged(); // with that a draft begins there
        }
    }

    /// <summary>Why the edits are only in memory, in a few words; null while they are kept beside the file.</summary>
    public string? DraftFault => _draft.Fault;

    private EditGameController Board => Level.EditGameController;

    private IGameInitializer Game => Board.Initializer;

    // The project's own may be another copy the next time.
    private void RememberFolder() => Remember.Set(LastPath, SavePath == LevelFolder.OfProject()?.Path ? "" : Path.GetFullPath(SavePath));

    /// <summary>
    /// Opens a level as it was left: what wasn't saved comes first, unless somebody else has changed the file since. Where nothing can
    /// be read, the former level stays, and the designer is told why.
    /// </summary>
    public bool LoadLevel(int level)
    {
        try
        {
            var text = _folder.TextOf(level);
            if (text is not null && OpensElsewhere?.Invoke(level, text) == true) return true;
            var draft = _folder.ReadDraft(level, Game);
            if (draft is not null && (text is null || text == draft.BegunOn || _folder.FindFault(level, Game) is not null))
            {
                (LevelIndex, _written, _isInFile) = (level, draft.BegunOn, false);
                ShowDraft(draft);
                DeskQuestions.Tell("You left this level unsaved", "Here it is, as you left it.");
                return true;
            }

            Level.Show(_folder.Read(level, Game));
            (LevelIndex, _written, _isInFile) = (level, text, true);
            _draft.Begin(draft);
            Difficulty.Begin(level);
            if (JsonSerializationManager.Save(Board) == draft?.Level && (draft.Ticked ?? Difficulty.Value) == Difficulty.Value)
                _draft.Drop(); // it was saved, and only stayed behind
            Level.Modified = false;
            if (_draft.Other is not null) OfferDraft(_draft.Other).Forget();
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Level.SendChanged(); // the former one stays, and what isn't saved of it is kept again, also if the designer would have dropped it
            var file = _folder.FileOf(level);
            if (error is FileNotFoundException or DirectoryNotFoundException) DeskQuestions.Tell("There is no such level", file);
            else DeskQuestions.Tell("This level can't be read", $"{file}\n{error.Message}");
            return false;
        }
    }

    /// <summary>Opens the level anew when another program has written into its file and nothing on the board would go for that.</summary>
    public void FollowFile()
    {
        if (Difficulty.Follow()) Level.SendChanged();
        if (!IsSaved || PopupUtility.CurrentPopup is not null) return; // a box is about the level that it was opened for
        try
        {
            if (_folder.TextOf(LevelIndex) is { } text && text != _written && _folder.FindFault(LevelIndex, Game) is null) LoadLevel(LevelIndex);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Warning($"Level {LevelIndex} can't be read just now: {error.Message}");
        }
    }

    /// <summary>The first one on the desk. Under a number without a file, or with one that can't be read, lies a plain board.</summary>
    public void Open(int level)
    {
        if (!_folder.Has(level) || !LoadLevel(level)) BeginLevel(level);
    }

    /// <summary>A plain board to start with.</summary>
    public void BeginLevel(int level)
    {
        ShowPlain(NewWidth, NewHeight);
        (LevelIndex, _written, _isInFile) = (level, null, false);
        Difficulty.Begin(level);
        _draft.Begin(null);
        Level.Modified = false;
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
        var isPlain = await DeskQuestions.AskForPlainBoard(hasFormer);
        if (isPlain == true) ShowPlain(Board.Width, Board.Height);
        else if (isPlain is null || !hasFormer || !ShowFormer()) return;
        Level.Modified = true;
    }

    /// <summary>Writes the level into its file, unless it breaks a rule of the game. Asks first if another program has written there.</summary>
    /// <returns>Whether the file now holds it.</returns>
    public async Task<bool> SaveLevel()
    {
        if (!LevelCheck.Passes(Board, ShowPanel)) return false;
        try
        {
            var isOther = _folder.TextOf(LevelIndex) is { } text && text != _written;
            if (isOther && !await DeskQuestions.AskToReplace(_folder.FindFault(LevelIndex, Game))) return false;
            Difficulty.Save(); // first: as long as the level has edits, nothing counts as saved
            _written = _folder.Write(LevelIndex, LevelConverter.Save(Board), Game, _written);
            _isInFile = true;
            Level.Modified = false;
            _draft.Drop();
            return true;
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
        {
            DeskQuestions.Tell("The level isn't saved", error.Message);
            return false;
        }
    }

    /// <summary>Keeps what isn't saved beside the file. The next time that the level is opened it is there again.</summary>
    public void KeepDraft() => _draft.Follow(_folder, LevelIndex, () => new(JsonSerializationManager.Save(Board), _written, _draft.Other, Difficulty.Ticked));

    /// <summary>Shows the level files in the program that the computer has for them.</summary>
    public void OpenFolder()
    {
        if (!FileBrowser.Open(SavePath)) DeskQuestions.Tell("This folder can't be shown", SavePath);
    }

    /// <summary>Shows all that the rules of the game find in the level.</summary>
    public void CheckLevel() => LevelCheck.Show(Board, ShowPanel);

    private void ShowPanel(PanelKind kind) => PanelWanted?.Invoke(kind);

    // Leaving

    /// <summary>Offers to save what isn't saved yet.</summary>
    /// <returns>Whether the file holds the level.</returns>
    public async Task<bool> CheckModifiedLevel() => IsSaved || (await DeskQuestions.AskToSave() == true && await SaveLevel());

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
        if (!Level.Modified) return true;
        if (await DeskQuestions.AskToSave() is not { } saves) return false;
        if (saves) return await SaveLevel();
        _draft.GiveUp(_folder, LevelIndex);
        return true;
    }

    private async Task OfferDraft(Draft draft)
    {
        if (await DeskQuestions.AskForDraft()) ShowDraft(draft);
    }

    private void ShowDraft(Draft draft)
    {
        Level.Show(JsonSerializationManager.Read(draft.Level, Game));
        _draft.Begin(draft, isShown: true);
        Difficulty.Begin(LevelIndex, draft.Ticked);
        Level.Modified = true;
    }

    private void ShowPlain(int width, int height)
    {
        var plain = new EditGameController(Game);
        CustomLevelInitializer.LoadDefaultLevel(plain, width, height);
        (plain.Author, plain.Description) = (Board.Author, "");
        Level.Show(LevelConverter.Save(plain));
    }

    private bool ShowFormer()
    {
        try
        {
            Level.Show(_folder.ReadFormer(LevelIndex, Game));
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            DeskQuestions.Tell("It can't be read any more", error.Message);
            return false;
        }
    }
}
