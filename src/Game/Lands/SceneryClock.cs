namespace Custom;

/// <summary>
/// The common rhythm of clouds, the windmill, things in the air, and the mascot beside the board. They all move in the same frames, in small
/// steps, so that the frames between need no drawing for them. They pause behind popups, and when there has been no input for a while.
/// </summary>
internal static class SceneryClock
{
    public const float Seconds = Frames * Clock.Step;

    private const int Frames = 10;
    private const float MaxSecondsWithoutInput = 8;

    /// <summary>Pieces are falling. The scenery pauses, because the player watches the board.</summary>
    public static bool IsBoardBusy
    {
        get => World.Current.GetSingleton<Board>().IsBusy;
        set => World.Current.GetSingleton<Board>().IsBusy = value;
    }

    public static bool IsTick(Clock clock) => clock.Frame % Frames == 0 && PopupManager.CurrentPopup is null && !IsBoardBusy;

    /// <summary>Whether there was any input in the last few seconds before the given moment.</summary>
    /// <param name="ago">The moment, in seconds before now.</param>
    public static bool WasActive(World world, float ago = 0) => world.Input.SecondsWithoutInput - ago < MaxSecondsWithoutInput;

    private sealed class Board
    {
        public bool IsBusy { get; set; }
    }
}
