using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account;

/// <summary>A saved game on the server. Only the last device that has claimed the right to upload may do so. Each upload gets a new stamp.</summary>
internal sealed record SavedGame
{
    public const string Kind = "games";

    /// <summary>ID of the current version. Null until a game is saved.</summary>
    public string? Stamp { get; set; }

    /// <summary>Stamp that the last uploading device had before its upload. The device still has this stamp if the response was lost.</summary>
    public string? StampBefore { get; set; }

    /// <summary>ID of the last upload. Distinguishes the uploading device from an earlier copy of its data, which has the same stamp.</summary>
    public string? Upload { get; set; }

    /// <summary>ID of the device that may upload.</summary>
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
