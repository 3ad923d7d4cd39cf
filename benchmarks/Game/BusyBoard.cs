using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Benchmarks.Game;

/// <summary>
/// What the game itself does in a frame while two rainbows clear a full board and new pieces fall: the rules, the views and
/// the list of what is to be drawn. The graphics card's part is measured elsewhere.
/// </summary>
public static class BusyBoard
{
    private const int Rounds = 20;
    private const int Frames = 180;

    private static readonly string Board = "+++++++++\na%%defabc\n" + string.Join('\n', Enumerable.Repeat("cdefabcde\nefabcdefa\nabcdefabc", 3).ToArray())[..^10];

    /// <summary>Milliseconds, the mean over all frames of the quickest round.</summary>
    public static double Measure() => Enumerable.Range(0, Rounds).Min(Play);

    private static double Play(int seed)
    {
        using var world = new World();
        GameContent.Open(world);
        EffectBook.Register(world);
        var view = new PlayGameView();
        using var session = new PlayGameController(new PlainGame(PlainGame.AllSteps()), view, seed);
        world.Scenes.Active.Root.Add(new Thing("Board", view));
        view.Initialize(session);
        TextBoard.Load(session, Board, missions: PlainGame.EndlessGoal());
        session.StartGame();
        var painter = new Painter();
        Run(30);
        session.HandleUserInput([session.GetTile(1, 8)!, session.GetTile(2, 8)!]);
        Run(20);
        if (session.Tiles.Count(tile => tile.Piece is null) < 81) throw new InvalidOperationException("The board is not cleared.");
        var start = Stopwatch.GetTimestamp();
        Run(Frames);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;

        void Run(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                session.Update();
                world.Step();
                world.Drawing.Paint(painter);
            }
        }
    }
}
