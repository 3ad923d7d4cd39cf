using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account;

/// <summary>
/// What the server knows of a player's game. One device at a time may write: the one that was the last to say that it plays. A stamp
/// stands for the game as it was after one of its changes.
/// </summary>
internal sealed record SavedGame
{
    public const string Kind = "games";

    /// <summary>Null as long as nothing is kept.</summary>
    public string? Stamp { get; set; }

    /// <summary>The stamp that the last writer had. If he never got the answer, he has it still.</summary>
    public string? StampBefore { get; set; }

    /// <summary>The number of that upload. Only its sender knows it: a copy of his device may have the same stamp, and hasn't sent anything.</summary>
    public string? Upload { get; set; }

    /// <summary>The device that may write.</summary>
    public string? Player { get; set; }

    public Dictionary<string, string> Parts { get; set; } = [];

    public LoadDataIfNotEqualResult Load(LoadDataIfNotEqualParam param)
    {
        if (Stamp is null) return new(Backend.FirstSync, null, false, null, null);
        var isEqual = param.lastUpdatedAt == Stamp || (param.lastUpdatedAt == StampBefore && param.uploadId is not null && param.uploadId == Upload);
        return new(Success, null, isEqual, Stamp, isEqual ? null : Parts);
    }

    public UpdateDeviceIdResult Claim(UpdateDeviceIdParam param)
    {
        Player = param.deviceId;
        return new(Success, null);
    }

    public ReplaceDataIfNotEqualResult Replace(ReplaceDataIfNotEqualParam param)
    {
        if (param.deviceId != Player) return new(Failure, Backend.Unauthorized, null);
        if (param.clientData.Count == Parts.Count && !param.clientData.Except(Parts).Any()) return new(Backend.NoNeed, null, Stamp);
        Parts = param.clientData;
        return new(Success, null, Write(param.uploadId, param.lastUpdatedAt));
    }

    public UpdateDataResult Update(UpdateDataParam param)
    {
        if (param.deviceId != Player) return new(Failure, Backend.Unauthorized, null);
        foreach (var (key, text) in param.maps) Parts[key] = text;
        return new(Success, null, Write(param.uploadId, Stamp));
    }

    private string Write(string? uploadId, string? stampBefore)
    {
        (Upload, StampBefore) = (uploadId, stampBefore);
        return Stamp = Guid.NewGuid().ToString("N");
    }
}
