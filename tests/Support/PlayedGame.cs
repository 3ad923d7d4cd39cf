using Coppermere.Content;
using Coppermere.Player;
using Coppermere.Storage;
using Dovudaz.BinarySerializer;
using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>The page on which levels are played, and a hand on the mouse.</summary>
public sealed class PlayedGame : GameStage, ISoundDevice
{
    /// <summary>A level that can't be read.</summary>
    public const string Damaged = "damaged";

    private readonly Preferences _preferences = Preferences.Current;

    /// <param name="levels">Texts, as designers write them, from the first number on; the game's own levels without them.</param>
    public PlayedGame(params string[] levels)
    {
        Preferences.Current = new();
        if (levels.Length > 0) Resources.Current = Resources.InMemory(Files(levels));
        World.Sounds.Device = this;
        GameScenes.Plan(World);
        World.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() });
    }

    /// <summary>The names of all sounds, in their order.</summary>
    public List<string> Heard { get; } = [];

    public CustomPlayGameView View => World.Scenes.Active.Root.FindBelow<CustomPlayGameView>()!;

    public CustomPlayGameController Session => (CustomPlayGameController)View.Controller;

    public static string? Popup => PopupManager.CurrentPopup?.GetName();

    public void Open(int level) => PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level));

    /// <summary>It is the player's turn, and nothing lies over the board.</summary>
    public bool UntilReady() => Until(() => Session.GetCurrentStateIndex() == GameStateIndex.READY && Popup is null && !PopupManager.IsChanging);

    public void Click(Tile tile) => Click(View.GetTileView(tile)!.Thing);

    /// <summary>Something that is seen, by the name of its thing.</summary>
    public void Click(string name) => Click(Find(World.Scenes.Active.Root, name) ?? throw new ArgumentException($"{name} is not to be seen."));

    public void Click(Thing thing)
    {
        World.Input.ReportDown(thing.WorldPosition);
        World.Input.ReportUp(thing.WorldPosition);
        World.Step();
        World.Step();
    }

    public void Drag(Tile from, Tile to)
    {
        World.Input.ReportDown(View.GetTileView(from)!.Thing.WorldPosition);
        World.Input.ReportMove(View.GetTileView(to)!.Thing.WorldPosition);
        World.Input.ReportUp(View.GetTileView(to)!.Thing.WorldPosition);
        World.Step();
        World.Step();
    }

    public override void Dispose()
    {
        base.Dispose();
        Preferences.Current = _preferences;
    }

    IPlayingSound? ISoundDevice.Play(string name, float volume, bool loops)
    {
        Heard.Add(name);
        return null;
    }

    private static byte[] Pack(string level)
    {
        if (level == Damaged) return [1, 2, 3];
        var game = new CustomGameInitializer();
        return BinarySerializationManager.Write(LevelText.Read(level, game), game);
    }

    private static Dictionary<string, byte[]> Files(string[] levels)
    {
        var files = new Dictionary<string, byte[]>();
        for (var i = 0; i < levels.Length; i++) files.Add(LevelFiles.PathOf(i + 1), Pack(levels[i]));
        return files;
    }

    private static Thing? Find(Thing thing, string name) => !thing.IsLive ? null
        : thing.Name == name ? thing
        : thing.Children.Select(child => Find(child, name)).FirstOrDefault(found => found is not null);
}
