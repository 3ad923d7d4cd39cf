namespace VovUzorudid;

/// <summary>Something that was sent to all devices at once, or to some.</summary>
/// <param name="NotificationTitle">What the device shows as its title.</param>
/// <param name="NotificationBody">What the device shows below that.</param>
/// <param name="Data">What only the game reads.</param>
public sealed record FirebaseMessageArgs(string? NotificationTitle, string? NotificationBody, IReadOnlyDictionary<string, string>? Data = null);
