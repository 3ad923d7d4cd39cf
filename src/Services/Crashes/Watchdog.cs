namespace Ostrel;

/// <summary>Notices from outside when the game no longer answers, and says so in the log while there still is one.</summary>
/// <param name="game">May rest while the player has put it aside.</param>
public sealed class Watchdog(GameLoop game)
{
    private const int Patience = 9; // looks

    private int _frame;
    private int _looks; // without a new frame

    /// <summary>Watches until the program ends.</summary>
    public static void Start()
    {
        var watchdog = new Watchdog(GameLoop.Current);
        Task.Run(async () =>
        {
            while (true)
            {
                await Task.Delay(TimeSpan.FromSeconds(1));
                watchdog.Look();
            }
        }).Forget();
    }

    internal void Look()
    {
        if (game.Clock.Frame != _frame || _frame == 0 || game.App.IsPaused) (_frame, _looks) = (game.Clock.Frame, 0); // the first frame may take its time
        else if (++_looks == Patience) LogConsole.Write(LogKind.Assert, $"The game has stood still for {Patience} seconds.");
    }
}
