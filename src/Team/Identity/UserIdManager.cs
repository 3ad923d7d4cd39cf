using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>Knows the player by a name that only the servers of teams use. Nobody else has it: each is taken in the database before it is used.</summary>
public sealed class UserIdManager
{
    public const string Suffix = "_veluid";

    internal const string UserIdKey = "Vel_TeamRef_UserId";

    private const string OccupiedIds = "occupied_uid";
    private const string IdsByFacebook = "map_id";

    private object _life = new(); // until the next Clear

    public static UserIdManager Instance => GameLoop.Current.The<UserIdManager>();

    /// <summary>Null until it is loaded.</summary>
    public string? UserId { get; private set; }

    /// <summary>An earlier one that the player could have back.</summary>
    public string? PrevUserId { get; set; }

    /// <summary>The servers are told it, and the client may start.</summary>
    public bool IsUserIdConfirmed { get; private set; }

    public static string MakeId() => $"{Guid.NewGuid()}{Suffix}";

    /// <summary>The stored one, or else a new one.</summary>
    /// <exception cref="IOException">Nobody answers. It can be tried again.</exception>
    public async Task LoadUserId()
    {
        var userId = Preferences.Current.GetString(UserIdKey);
        while (string.IsNullOrWhiteSpace(userId))
        {
            var candidate = MakeId();
            if (!await TeamDatabase.Instance.Change($"{OccupiedIds}/{candidate}", taken => taken is null ? true : null)) continue;
            userId = candidate;
            Store(userId);
        }
        UserId = userId;
    }

    public string? GetCurrentUserId() => UserId;

    public void ConfirmUserId() => IsUserIdConfirmed = true;

    /// <summary>Forgets who the player is. What is being asked for him ends as cancelled.</summary>
    public void Clear()
    {
        (IsUserIdConfirmed, UserId, _life) = (false, null, new());
    }

    public void ForceSetPrevUserId()
    {
        if (string.IsNullOrWhiteSpace(PrevUserId)) return;
        Store(PrevUserId);
        (UserId, PrevUserId) = (PrevUserId, null);
    }

    /// <summary>Null if nobody has played under this account of Facebook.</summary>
    public async Task<string?> GetMatchedUserIdWithFacebookId(string facebookId)
    {
        if (string.IsNullOrWhiteSpace(facebookId)) return "";
        var life = _life;
        var userId = await TeamDatabase.Instance.Read($"{IdsByFacebook}/{facebookId}");
        if (life != _life) throw new OperationCanceledException("The player's id is forgotten.");
        return userId is JsonValue value && value.TryGetValue(out string? text) ? text : null;
    }

    /// <summary>Takes over who the player is on another device, from the next <see cref="LoadUserId"/> on.</summary>
    public async Task DownloadUserIdWithFacebookId(string facebookId)
    {
        if (await GetMatchedUserIdWithFacebookId(facebookId) is { } userId && !string.IsNullOrWhiteSpace(userId)) Store(userId);
    }

    public async Task UploadUserIdWithFacebookId(string facebookId)
    {
        if (string.IsNullOrWhiteSpace(UserId) || string.IsNullOrWhiteSpace(facebookId)) return;
        await TeamDatabase.Instance.Write($"{IdsByFacebook}/{facebookId}", UserId);
    }

    internal static void Store(string userId) => Remember.Set(UserIdKey, userId);
}
