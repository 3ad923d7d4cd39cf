using Custom;
using VelModule.HotKeyView;

namespace Dovudaz.View;

/// <summary>Level editor with toolbar, palette, board and panels. In a portrait window, palette and panels are below the board.</summary>
public sealed class EditView : Part, IHotKeyOwner
{
    private const float Gap = 8;
    private const float PaletteWidth = 286;
    private const float PanelsWidth = 374 + 18; // width of the panels with their scroll bar
    private const float LowerShare = 0.36f; // share of a portrait window's height for the area below the board

    private const float SecondsBetweenDrafts = 1; // min time between drafts while the mouse button is held, or after a draft could not be written
    private const float SecondsBetweenFileChecks = 1; // time between checks whether another program has changed the level's file

    private static readonly Vector2 MinLandscape = new(1440, 900), MinPortrait = new(Canvas.Width, Canvas.Height);

    private readonly EditBar _bar;
    private readonly EditTool _palette;
    private readonly EditInspectorUI _panels;
    private readonly Thing _boardArea = new("BoardArea", new Box(400, 400), new Image("edit_mat"));
    private readonly Thing _popups = new("Popups", Box.Fill(), new SortGroup { SortingLayer = "Front", Order = 1 });
    private readonly BoardInput _input;
    private readonly IReadOnlyList<Tool> _tools;
    private Vector2 _screen;
    private double _nextDraft;
    private double _nextFileCheck;

    /// <param name="game">Game whose levels are edited.</param>
    /// <param name="folder">Folder of the levels.</param>
    /// <param name="level">Number of the level that is opened first.</param>
    public EditView(IEditViewInitializer game, LevelFolder folder, int level) : base("Editor", new Box(MinLandscape.X, MinLandscape.Y), new Canvas())
    {
        (Initializer, FirstLevel) = (game, level);
        var mask = new Mask(World.Current.Pictures.Plain);
        Board = new(mask);
        var board = new EditGameController(game.GameInitializer, Board);
        Board.Initialize(board);
        Inspector = new(board);
        FileManager = new(Inspector, folder) { TryOpenElsewhere = OpenInOtherEditor };
        _palette = new(game.ForPlacementEntities);
        _panels = new(FileManager);
        Selection = new(Board, Inspector, _palette);
        _input = new(Board, Inspector, _palette, Selection);
        PiecePopups = new(this, _input);
        _input.DetailsWanted += PiecePopups.ShowPiecePopup;
        _tools = EditTools.Make(this, _palette);
        _bar = new(FileManager, _tools, FileManager.CheckLevel, () => Play().Forget());

        _boardArea.Add(new Thing("Content", Box.Fill(8), mask, new TouchArea(), _input) { new Thing("Board", new SortGroup(), Board) });
        _boardArea.Add(new BoardCursor(Board, _input).Thing);
        Add(new Image("edit_ground"));
        Add(_boardArea);
        MiniMap = new(Board, Inspector);
        _palette.Thing.Add(MiniMap.Thing);
        Add(_palette.Thing, _panels.Thing, _bar.Thing, Tips.Thing);
        Add(_popups);
    }

    public IEditViewInitializer Initializer { get; }

    public EditInspector Inspector { get; }

    public LevelFileManager FileManager { get; }

    public EditGameView Board { get; }

    public Tips Tips { get; } = new();

    /// <summary>Selected tiles of the board.</summary>
    public EditGameViewCopyAndPasteHandler Selection { get; }

    public MiniMap MiniMap { get; }

    internal PiecePopups PiecePopups { get; }

    public IEnumerable<HotKeyBinding> HotKeys => _tools.Select(tool => tool.Key);

    private int FirstLevel { get; }

    /// <summary>Plays the level as it was saved. Asks to save unsaved edits first, and plays only if they were saved.</summary>
    public async Task Play()
    {
        if (await FileManager.CheckModifiedLevel()) Initializer.Play(this);
    }

    /// <summary>Shows a list of all keys that have a function now.</summary>
    public static void ShowKeys() => PopupUtility.Show(new HotKeyList(
        [.. HotKeyView.Instance.KeyRegistries.Select(registry => registry.Binding).Where(key => key.KeyCode != Key.None)]));

    protected override void OnEnabled()
    {
        HotKeyHelper.Initialize();
        World.App.MayClose = MayClose;
        PopupUtility.OpenIn(_popups);
        HotKeyHelper.AddKeyBindings(this);
        Inspector.OnLoadLevel += OnLoadLevel;
        Fit();
    }

    protected override void OnStarted()
    {
        World.TimeScale = 1; // a tester may have sped up the game
        FileManager.Open(FirstLevel);
    }

    protected override void OnUpdate()
    {
        if (World.Screen != _screen) Fit();
        if ((World.Input.PointerIsDown || FileManager.DraftFault is not null) && Clock.RealNow < _nextDraft) return;
        _nextDraft = Clock.RealNow + SecondsBetweenDrafts;
        FileManager.WriteDraft();
        if (Clock.RealNow < _nextFileCheck) return;
        _nextFileCheck = Clock.RealNow + SecondsBetweenFileChecks;
        FileManager.ReloadIfChanged();
    }

    protected override void OnDisabled()
    {
        Inspector.OnLoadLevel -= OnLoadLevel;
        HotKeyHelper.RemoveKeyBindings(this);
        World.App.MayClose = () => true;
        FileManager.WriteDraft();
    }

    // The window stays open until the designer has saved or discarded the edits.
    private bool MayClose()
    {
        if (Inspector.Modified) Close().Forget();
        return !Inspector.Modified;
    }

    private async Task Close()
    {
        if (await FileManager.ConfirmLeaving()) World.App.Quit();
    }

    // Opens the level in the editor of its own game, because each game has its own pieces, settings and rules.
    private bool OpenInOtherEditor(int level, string text)
    {
        if (Initializer.For(text) is not { } other) return false;
        Thing.Active = false; // must be first, because the new editor then takes over the keys and the window's size
        var editor = new EditView(other, LevelFolder.At(FileManager.SavePath), level).Thing;
        // The game may have added things above the editor's own ones, such as the button that leads back to it.
        foreach (var added in Thing.Children.Skip(_popups.Index + 1).ToArray()) added.MoveTo(editor);
        Thing.Parent!.Add(editor);
        editor.Index = Thing.Index;
        Thing.Destroy();
        return true;
    }

    private void OnLoadLevel()
    {
        _input.Reset();
        _panels.CreateComponents();
    }

    private void Fit()
    {
        _screen = World.Screen;
        var isWide = _screen.X > _screen.Y;
        var min = isWide ? MinLandscape : MinPortrait;
        var scale = Math.Min(_screen.X / min.X, _screen.Y / min.Y);
        var size = _screen / scale;
        (Thing.Scale, Thing.Box!.Size) = (new(scale), size);

        var barHeight = isWide ? EditBar.RowHeight : 2 * EditBar.RowHeight;
        Put(_bar.Thing, new(0, size.Y - barHeight, size.X, barHeight));
        _bar.Arrange(size.X);
        var room = new Rect(Gap, Gap, size.X - 2 * Gap, size.Y - barHeight - 2 * Gap);
        if (isWide)
        {
            Put(_palette.Thing, room with { Width = PaletteWidth });
            Put(_panels.Thing, room with { X = room.Right - PanelsWidth, Width = PanelsWidth });
            Put(_boardArea, room with { X = room.X + PaletteWidth + Gap, Width = room.Width - PaletteWidth - PanelsWidth - 2 * Gap });
        }
        else
        {
            var lowerHeight = size.Y * LowerShare;
            Put(_palette.Thing, room with { Width = PaletteWidth, Height = lowerHeight });
            Put(_panels.Thing, room with { X = room.X + PaletteWidth + Gap, Width = room.Width - PaletteWidth - Gap, Height = lowerHeight });
            Put(_boardArea, room with { Y = room.Y + lowerHeight + Gap, Height = room.Height - lowerHeight - Gap });
        }

        if (FileManager.LevelIndex > 0) _panels.CreateComponents();

        void Put(Thing thing, Rect area) => (thing.Box!.Size, thing.Position) = (area.Size, area.Center - size / 2);
    }
}
