namespace Coppermere.Stage;

/// <summary>Lets the window fill the whole screen, and go back to its place.</summary>
/// <param name="IsOn">The player may also have done it by a key.</param>
/// <param name="Switch">Told what he wishes.</param>
public sealed record FullScreen(Func<bool> IsOn, Action<bool> Switch);
