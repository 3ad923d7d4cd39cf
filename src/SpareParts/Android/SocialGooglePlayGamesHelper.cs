using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Social;

/// <summary>Players meet in Google Play Games.</summary>
public sealed class SocialGooglePlayGamesHelper : ISocialThirdPartyHelper
{
    private readonly IPlayGames _games;

    public SocialGooglePlayGamesHelper(IPlayGames games, bool enableSavedGames = false)
    {
        _games = games;
        games.Activate(enableSavedGames);
        Profile.OnCompleteSetUserLv += () => games.SetDebugLogEnabled(Profile.IsLogLocal);
    }

    /// <summary>What achievements and rankings are called there, by the game's own ids. Others keep these.</summary>
    public IReadOnlyDictionary<string, string> Keys { get; init; } = new Dictionary<string, string>();

    public bool IsSignedIn => _games.IsSignedIn;

    public string GetSocialKey(string id) => Keys.GetValueOrDefault(id, id);

    public string ToGooglePlayGamesID(string key) => Keys.FirstOrDefault(pair => pair.Value == key).Key ?? key;

    public async Task<bool> SignIn()
    {
        var isByItself = SocialPlatformInstance.AutoSocialAuth; // at the start
        if (!await _games.SignIn()) return false;
        if (!isByItself) SendPlayerStatData().Forget();
        return true;
    }

    /// <summary>Tells how the player plays, but not who he is there.</summary>
    public async Task SendPlayerStatData()
    {
        var (status, stats) = await _games.LoadPlayerStats();
        if (status > 0 || stats is null) Debugger.Info("SocialPlatformContext.SendPlayerStatData : Fail");
        else AnalyticsHelper.LogEvent("PLAYER_STAT", Profile.VID, stats);
    }

    public void UnAuthenticate() => _games.UnAuthenticate();

    public Task<bool> ReportScore(string leaderboard, long score) => _games.ReportScore(GetSocialKey(leaderboard), score);

    public Task<bool> ReportProgress(string achievement, float percent) => _games.ReportProgress(GetSocialKey(achievement), percent);

    public void Forget() => _games.Forget();

    public Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard) => _games.LoadRanking(GetSocialKey(leaderboard));

    public async Task<IReadOnlySet<string>?> LoadAchievements() => (await _games.LoadAchievements())?.Select(ToGooglePlayGamesID).ToHashSet();
}
