using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Social;

public sealed class SocialGooglePlayGamesHelper : ISocialThirdPartyHelper
{
    private readonly IPlayGames _games;

    public SocialGooglePlayGamesHelper(IPlayGames games, bool enableSavedGames = false)
    {
        _games = games;
        games.Activate(enableSavedGames);
        Profile.OnCompleteSetUserLv += () => games.SetDebugLogEnabled(Profile.IsLogLocal);
    }

    /// <summary>Google's keys for achievements and rankings, by the game's own IDs. IDs that are missing here are used as keys.</summary>
    public IReadOnlyDictionary<string, string> Keys { get; init; } = new Dictionary<string, string>();

    public bool IsSignedIn => _games.IsSignedIn;

    public string GetSocialKey(string id) => Keys.GetValueOrDefault(id, id);

    public string ToGooglePlayGamesID(string key) => Keys.FirstOrDefault(pair => pair.Value == key).Key ?? key;

    public async Task<bool> SignIn()
    {
        var isAutomatic = SocialPlatformInstance.AutoSocialAuth; // true for the sign-in at the start of the game, which the player didn't request
        if (!await _games.SignIn()) return false;
        if (!isAutomatic) SendPlayerStatData().Forget();
        return true;
    }

    /// <summary>Logs an analytics event with Google's statistics about the player, but not their Google account.</summary>
    public async Task SendPlayerStatData()
    {
        var (status, stats) = await _games.LoadPlayerStats();
        if (status > 0 || stats is null) Debugger.Info("SocialPlatformContext.SendPlayerStatData : Fail");
        else AnalyticsHelper.LogEvent("PLAYER_STAT", Profile.VID, stats);
    }

    public void UnAuthenticate() => _games.UnAuthenticate();

    public Task<bool> ReportScore(string leaderboard, long score) => _games.ReportScore(GetSocialKey(leaderboard), score);

    public Task<bool> ReportProgress(string achievement, float percent) => _games.ReportProgress(GetSocialKey(achievement), percent);

    public void Reset() => _games.Reset();

    public Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard) => _games.LoadRanking(GetSocialKey(leaderboard));

    public async Task<IReadOnlySet<string>?> LoadAchievements() => (await _games.LoadAchievements())?.Select(ToGooglePlayGamesID).ToHashSet();
}
