using Coppermere.Content;
using Coppermere.Player;
using Dovudaz.BinarySerializer;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>The page on which levels are played, for a player who has completed all tutorials.</summary>
public sealed class PlayedGame : GameScreen
{
    /// <summary>A level that <see cref="WinOneMove"/> wins with three stars and two moves left.</summary>
    public const string OneMove = "moves: 3\ngoal: destroy a 3\nstars: 10 20 30\ncolors: c d e f\n\nboard:\n++++\ncdcd\naead\neacf\n";

    /// <summary>Stands for a level that can't be read.</summary>
    public const string Damaged = "damaged";

    /// <param name="levels">Level texts in the designers' format, for level 1 onwards. Without them, the game's own levels are used.</param>
    public PlayedGame(params string[] levels)
    {
        if (levels.Length > 0) Resources.Current = Road(levels);
        foreach (var tutorial in TutorialManager.Tutorials) TutorialManager.SetTutorialCleared(tutorial);
        GameScenes.Register(World);
        World.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() });
    }

    public CustomPlayGameView View => World.Scenes.Active.Root.FindBelow<CustomPlayGameView>()!;

    public CustomPlayGameController Session => (CustomPlayGameController)View.Controller;

    public void Open(int level, params IReadOnlyList<BoosterInfo> boosters) => PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level, boosters));

    /// <summary>Returns content with only these levels, numbered from 1.</summary>
    public static Resources Road(params IReadOnlyList<string> levels)
    {
        var files = new Dictionary<string, byte[]>();
        for (var i = 0; i < levels.Count; i++) files.Add(LevelFiles.PathOf(i + 1), Pack(levels[i]));
        return Resources.InMemory(files);
    }

    /// <summary>Packs a level text into the format that the game reads.</summary>
    public static byte[] Pack(string level)
    {
        if (level == Damaged) return [1, 2, 3];
        var game = new CustomGameInitializer();
        return BinarySerializationManager.Write(LevelText.Read(level, game), game);
    }

    /// <summary>Opens a level for a player who hasn't seen its tutorial. Returns false if the level has none.</summary>
    public bool OpenTutorial(int level, params IReadOnlyList<BoosterInfo> boosters)
    {
        TutorialManager.DeleteTutorialClearData(level);
        Open(level, boosters);
        return Until(() => TakeGift() && TutorialPopup.GetCurrentTutorialInfo() is not null, frameLimit: 300);
    }

    /// <summary>Waits until the player can move: no popup is open and no lock is active.</summary>
    public bool UntilReady() => Until(() => TakeGift() && Session.GetCurrentStateIndex() == GameStateIndex.READY
        && Popup is null && !PopupManager.IsChanging && !ScreenLock.IsLock && !ScreenMultiLock.IsLock);

    public void Click(Tile tile) => Click(View.GetTileView(tile)!.Thing);

    public void Drag(Tile from, Tile to)
    {
        World.Input.ReportDown(View.GetTileView(from)!.Thing.WorldPosition);
        World.Input.ReportMove(View.GetTileView(to)!.Thing.WorldPosition);
        World.Input.ReportUp(View.GetTileView(to)!.Thing.WorldPosition);
        World.Step();
        World.Step();
    }

    /// <summary>Swaps the lower left strawberry upwards, which wins <see cref="OneMove"/>.</summary>
    public void WinOneMove() => Drag(Session.GetTile(1, 0)!, Session.GetTile(1, 1)!);

    /// <summary>Accepts the gift that some levels begin with. Returns true when no gift popup is open.</summary>
    private bool TakeGift()
    {
        if (Popup != nameof(BoosterPurchasePopup)) return true;
        if (!PopupManager.IsChanging) Press("Claim");
        return false;
    }
}
