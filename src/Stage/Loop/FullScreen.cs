namespace Coppermere.Stage;

/// <summary>Switches the window between full screen and its normal size.</summary>
/// <param name="IsOn">Returns the current state, which the player can also change by keyboard.</param>
/// <param name="Switch">Called with true for full screen.</param>
public sealed record FullScreen(Func<bool> IsOn, Action<bool> Switch);
