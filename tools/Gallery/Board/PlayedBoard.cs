using System.Numerics;
using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>A board of the plain game that plays itself: it makes the best move whenever it is its turn.</summary>
internal sealed class PlayedBoard : Trait, IDisposable
{
    private const double Thinking = 0.4; // seconds

    private readonly PlayGameView _view;
    private readonly PlayGameController _session;
    private readonly string _board;
    private double _readySince;

    private PlayedBoard(string board, int seed)
    {
        _board = board;
        _view = new();
        _session = new(new PlainGame(PlainGame.AllSteps()), _view, seed);
    }

    /// <param name="world">Gets a landscape and the board, as large as in the game.</param>
    /// <param name="board">In letters, as the text boards are written.</param>
    /// <param name="seed">Of the new pieces.</param>
    public static void Show(World world, string board, int seed = 1)
    {
        EffectBook.Register(world);
        var player = new PlayedBoard(board, seed);
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(new Thing("Board", player._view, player) { Scale = new(1 / Picture.PerWorldUnit) });
    }

    protected override void OnCreated()
    {
        _view.Initialize(_session);
        DestroyEntityMission goal = new(new NormalPiece(ColorIndex.ALL));
        goal.SetGoal(1_000_000);
        TextBoard.Load(_session, _board, moves: 1_000_000, goal);
        _session.StartGame();
    }

    protected override void OnUpdate()
    {
        _session.Update();
        if (_session.GetCurrentStateIndex() != GameStateIndex.READY) _readySince = Clock.Now;
        if (Clock.Now - _readySince < Thinking || _session.GetInteractionInfo() is not { } move) return;
        _readySince = Clock.Now;
        _session.HandleUserInput(Array.ConvertAll(move.InputTiles, tile => _session.Tiles[tile.Index])); // found on a copy
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose() => _session.Dispose();
}
