namespace VovUzorudid.Mirrorleaf;

// Requests to the server for saved games, and its responses. Members are named as in the protocol. A game consists of parts; each part is
// a text with its own key. The server gives each version of a game a new random ID, its stamp.

/// <param name="lastUpdatedAt">ID that the server gave the version on this device; "NONE" if there is none. Not a time, despite the name.</param>
/// <param name="keyCounts">Number of parts on this device.</param>
/// <param name="uploadId">ID of the last upload that this device has tried. The server's response may have been lost.</param>
public sealed record LoadDataIfNotEqualParam(string deviceId, string lastUpdatedAt, int keyCounts, string? uploadId = null);

public sealed record LoadDataIfNotEqualResult(string? result, string? reason, bool isEqual, string? lastUpdatedAt, Dictionary<string, string>? serverData);

public sealed record UpdateDeviceIdParam(string deviceId);

public sealed record UpdateDeviceIdResult(string? result, string? reason);

/// <param name="lastUpdatedAt">ID that the server gave the version on which this upload is based. Not a time, despite the name.</param>
/// <param name="uploadId">Unique ID of this upload.</param>
public sealed record ReplaceDataIfNotEqualParam(string deviceId, string lastUpdatedAt, Dictionary<string, string> clientData, string? uploadId = null);

public sealed record ReplaceDataIfNotEqualResult(string? result, string? reason, string? lastUpdatedAt);

public sealed record UpdateDataParam(string deviceId, Dictionary<string, string> maps, string? uploadId = null);

public sealed record UpdateDataResult(string? result, string? reason, string? lastUpdatedAt);
