using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>The player's id for the team servers. Each id is reserved in the database before its first use, so it is unique.</summary>
public sealed class UserIdManager
{
    public const string Suffix = "_veluid";

    internal const string UserIdKey = "Vel_TeamRef_UserId";

    private const string OccupiedIds = "occupied_uid";
    private const string IdsByFacebook = "map_id";

    private object _token = new(); // replaced by Clear: requests that still have the old token are canceled

    public static UserIdManager Instance => GameLoop.Current.GetSingleton<UserIdManager>();

    /// <summary>Null until the id is loaded.</summary>
    public string? UserId { get; private set; }

    /// <summary>Earlier id that the player can restore.</summary>
    public string? PrevUserId { get; set; }

    /// <summary>The id is final, and the client may start.</summary>
    public bool IsUserIdConfirmed { get; private set; }

    public static string MakeId() => $"{Guid.NewGuid()}{Suffix}";

    /// <summary>Loads the stored id, or reserves a new one.</summary>
    /// <exception cref="IOException">The database can't be reached. The call can be repeated.</exception>
    public async Task LoadUserId()
    {
        var userId = Preferences.Current.GetString(UserIdKey);
        while (string.IsNullOrWhiteSpace(userId))
        {
            var candidate = MakeId();
            if (!await TeamDatabase.Instance.Change($"{OccupiedIds}/{candidate}", owner => owner is null ? true : null)) continue;
            userId = candidate;
            Store(userId);
        }
        UserId = userId;
    }

    public string? GetCurrentUserId() => UserId;

    public void ConfirmUserId() => IsUserIdConfirmed = true;

    /// <summary>Resets the id. Pending requests for it are canceled.</summary>
    public void Clear()
    {
        (IsUserIdConfirmed, UserId, _token) = (false, null, new());
    }

    /// <summary>Restores the earlier id, if there is one.</summary>
    public void ForceSetPrevUserId()
    {
        if (string.IsNullOrWhiteSpace(PrevUserId)) return;
        Store(PrevUserId);
        (UserId, PrevUserId) = (PrevUserId, null);
    }

    /// <summary>Returns null if no player is linked to this Facebook account.</summary>
    public async Task<string?> GetMatchedUserIdWithFacebookId(string facebookId)
    {
        if (string.IsNullOrWhiteSpace(facebookId)) return "";
        var token = _token;
        var userId = await TeamDatabase.Instance.Read($"{IdsByFacebook}/{facebookId}");
        if (token != _token) throw new OperationCanceledException("The player's id was reset.");
        return userId is JsonValue value && value.TryGetValue(out string? text) ? text : null;
    }

    /// <summary>Takes over the player's id from another device. The id is used after the next call of <see cref="LoadUserId"/>.</summary>
    public async Task DownloadUserIdWithFacebookId(string facebookId)
    {
        if (await GetMatchedUserIdWithFacebookId(facebookId) is { } userId && !string.IsNullOrWhiteSpace(userId)) Store(userId);
    }

    public async Task UploadUserIdWithFacebookId(string facebookId)
    {
        if (string.IsNullOrWhiteSpace(UserId) || string.IsNullOrWhiteSpace(facebookId)) return;
        await TeamDatabase.Instance.Write($"{IdsByFacebook}/{facebookId}", UserId);
    }

    internal static void Store(string userId) => PreferenceSaver.Set(UserIdKey, userId);
}
