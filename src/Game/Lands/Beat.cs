namespace Custom;

/// <summary>
/// What lives behind the board moves in small steps, and all of it in the same frames: as slowly as it goes, nobody sees more,
/// and all other frames have nothing new to draw. Behind a popup it rests.
/// </summary>
internal static class Beat
{
    public const float Seconds = Frames * Clock.Step;

    private const int Frames = 10;

    public static bool IsNow(Clock clock) => clock.Frame % Frames == 0 && PopupManager.CurrentPopup is null;
}
