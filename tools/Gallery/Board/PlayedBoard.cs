using System.Numerics;
using Coppermere.Stage;
using Custom;
using Custom.Trials;
using Dovudaz;
using Dovudaz.BaseSerializer;
using Dovudaz.BinarySerializer;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>A level that is played automatically, always with the move that has the highest priority.</summary>
internal sealed class PlayedBoard : Trait, IDisposable
{
    private const double SecondsPerMove = 0.4;
    private const float MaxRows = 10; // boards with more rows are drawn smaller

    private readonly PlayGameView _view = new();
    private readonly PlayGameController _session;
    private readonly Action<PlayGameController> _load;
    private double _readySince;

    private PlayedBoard(IGameInitializer game, Action<PlayGameController> load)
    {
        _load = load;
        _session = new(game, _view, seed: 1);
    }

    /// <summary>Shows a board with the rules of <see cref="PlainGame"/>.</summary>
    /// <param name="world">World to which a background and the board are added, in the size that they have in the game.</param>
    /// <param name="text">The board as text.</param>
    public static void Show(World world, string text) => Show(world, new PlayedBoard(new PlainGame(PlainGame.AllSteps()),
        session => TextBoard.Load(session, text, moves: 1_000_000, PlainGame.EndlessGoal())));

    /// <summary>Shows a packed level of this game.</summary>
    public static void Show(World world, byte[] level) => Show(world, Make(Read(level)));

    /// <summary>Shows a level from its text, with the rules that the text names.</summary>
    public static void ShowSource(World world, string text)
    {
        var game = TrialGames.GameOf(text);
        Show(world, new PlayedBoard(game, session => LevelConverter.Load(LevelText.Read(text, game), session)));
    }

    /// <summary>Creates a level without a background. Shows the whole board, even if it scrolls in the game.</summary>
    /// <param name="zoom">Scale; 1 is the size in the game. Boards with more than <see cref="MaxRows"/> rows are drawn even smaller.</param>
    public static Thing Of(byte[] level, Vector2 position, float zoom)
    {
        var data = Read(level);
        data.GlobalSettings?.RemoveAll(setting => setting is CameraGlobalSetting);
        var board = Make(data);
        return new("Board", board._view, board) { Scale = new(zoom * Math.Min(1, MaxRows / data.Height) / Picture.PerWorldUnit), Position = position };
    }

    protected override void OnCreated()
    {
        _view.Initialize(_session);
        TrialGames.AddHandlers(_view, _session.Initializer);
        _load(_session);
        _session.StartGame();
    }

    protected override void OnUpdate()
    {
        _session.Update();
        if (_session.GetCurrentStateIndex() != GameStateIndex.READY) _readySince = Clock.Now;
        if (Clock.Now - _readySince < SecondsPerMove || _session.GetInteractionInfo() is not { } move) return;
        _readySince = Clock.Now;
        // The best move was searched on a copy of the board, so its tiles are replaced with those of this board.
        _session.HandleUserInput(Array.ConvertAll(move.InputTiles, tile => _session.Tiles[tile.Index]));
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose() => _session.Dispose();

    private static LevelData Read(byte[] level) => BinarySerializationManager.Read(level, new CustomGameInitializer());

    private static PlayedBoard Make(LevelData level) => new(new CustomGameInitializer(), session => LevelConverter.Load(level, session));

    private static void Show(World world, PlayedBoard board) => Landscape.Show(world, board._view, board);
}
