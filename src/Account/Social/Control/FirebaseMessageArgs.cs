namespace VovUzorudid;

/// <summary>Something that was sent to all devices at once, or to some.</summary>
/// <param name="NotificationTitle">As the device shows it.</param>
/// <param name="NotificationBody">Below the title.</param>
/// <param name="Data">For the game.</param>
public sealed record FirebaseMessageArgs(string? NotificationTitle, string? NotificationBody, IReadOnlyDictionary<string, string>? Data = null);
