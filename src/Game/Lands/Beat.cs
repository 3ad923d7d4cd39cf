namespace Custom;

/// <summary>
/// What lives behind the board moves in small steps, and all of it in the same frames: as slowly as it goes, nobody sees more,
/// and all other frames have nothing new to draw. Behind a popup it rests, and when nobody has touched anything for a while it
/// falls asleep until somebody does.
/// </summary>
internal static class Beat
{
    public const float Seconds = Frames * Clock.Step;

    private const int Frames = 10;
    private const float UntilAsleep = 8; // seconds

    /// <summary>Pieces fall: all eyes are on them, and the scenery rests.</summary>
    public static bool IsBoardBusy
    {
        get => World.Current.The<Board>().IsBusy;
        set => World.Current.The<Board>().IsBusy = value;
    }

    public static bool IsNow(Clock clock) => clock.Frame % Frames == 0 && PopupManager.CurrentPopup is null && !IsBoardBusy;

    /// <param name="ago">Seconds.</param>
    public static bool WasAwake(World world, float ago = 0) => world.Input.SecondsAtRest - ago < UntilAsleep;

    private sealed class Board
    {
        public bool IsBusy { get; set; }
    }
}
