namespace VovUzorudid.Mirrorleaf;

// What the server of saved games is told, and what it answers. Members are called as they are on the wire. A game is a text for
// each of its parts, by their keys.

/// <param name="deviceId">Who asks.</param>
/// <param name="lastUpdatedAt">The server's stamp of what the device has; "NONE" for nothing.</param>
/// <param name="keyCounts">How many parts it has.</param>
public sealed record LoadDataIfNotEqualParam(string deviceId, string lastUpdatedAt, int keyCounts);

public sealed record LoadDataIfNotEqualResult(string? result, string? reason, bool isEqual, string? lastUpdatedAt, Dictionary<string, string>? serverData);

public sealed record UpdateDeviceIdParam(string deviceId);

public sealed record UpdateDeviceIdResult(string? result, string? reason);

public sealed record ReplaceDataIfNotEqualParam(string deviceId, string lastUpdatedAt, Dictionary<string, string> clientData);

public sealed record ReplaceDataIfNotEqualResult(string? result, string? reason, string? lastUpdatedAt);

public sealed record UpdateDataParam(string deviceId, Dictionary<string, string> maps);

public sealed record UpdateDataResult(string? result, string? reason, string? lastUpdatedAt);
