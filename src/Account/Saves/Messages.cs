namespace VovUzorudid.Mirrorleaf;

// What the server of saved games is told, and what it answers. Members are called as they are on the wire. A game is a text for
// each of its parts, by their keys.

/// <param name="deviceId">Who asks.</param>
/// <param name="lastUpdatedAt">The server's stamp of what the device has; "NONE" for nothing.</param>
/// <param name="keyCounts">How many parts it has.</param>
/// <param name="uploadId">The number of the last upload that it has tried. The answer may have been lost.</param>
public sealed record LoadDataIfNotEqualParam(string deviceId, string lastUpdatedAt, int keyCounts, string? uploadId = null);

public sealed record LoadDataIfNotEqualResult(string? result, string? reason, bool isEqual, string? lastUpdatedAt, Dictionary<string, string>? serverData);

public sealed record UpdateDeviceIdParam(string deviceId);

public sealed record UpdateDeviceIdResult(string? result, string? reason);

/// <param name="deviceId">Who asks.</param>
/// <param name="lastUpdatedAt">As above.</param>
/// <param name="clientData">The whole game.</param>
/// <param name="uploadId">No other upload has it.</param>
public sealed record ReplaceDataIfNotEqualParam(string deviceId, string lastUpdatedAt, Dictionary<string, string> clientData, string? uploadId = null);

public sealed record ReplaceDataIfNotEqualResult(string? result, string? reason, string? lastUpdatedAt);

public sealed record UpdateDataParam(string deviceId, Dictionary<string, string> maps, string? uploadId = null);

public sealed record UpdateDataResult(string? result, string? reason, string? lastUpdatedAt);
