namespace VovUzorudid;

/// <summary>A push message.</summary>
/// <param name="Data">Values that only the game reads.</param>
public sealed record FirebaseMessageArgs(string? NotificationTitle, string? NotificationBody, IReadOnlyDictionary<string, string>? Data = null);
