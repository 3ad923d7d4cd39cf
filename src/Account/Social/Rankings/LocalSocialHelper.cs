using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Account;
using VovUzorudid.Helios;

namespace VovUzorudid.Social;

/// <summary>Stand-in for an online leaderboard. Lists invented players, and the players who share a server folder.</summary>
/// <param name="folder">Folder of the servers inside the game. Null if only invented players are listed.</param>
public sealed class LocalSocialHelper(ServerFolder? folder = null) : ISocialThirdPartyHelper
{
    private const string Kind = "ranks";
    private const int PortraitCount = 11;
    private const int MaxScore = 99_999; // higher scores don't fit on the screen
    private const string IsShownKey = "SHOWN_IN_RANKS";
    private const string LastAccountKey = "LAST_ACCOUNT_IN_RANKS"; // account whose scores this device has published last

    private readonly Dictionary<string, long> _scores = [];
    private readonly HashSet<string> _achievements = [];

    /// <summary>Asks whether others who share the folder may see the player's scores. Returns null, and is called again, if there is no answer.</summary>
    public Func<Task<bool?>>? AskForConsent { get; init; }

    public bool IsSignedIn { get; private set; }

    public Task<bool> SignIn() => Task.FromResult(IsSignedIn = true);

    public void UnAuthenticate() => IsSignedIn = false;

    public Task<bool> ReportScore(string leaderboard, long score)
    {
        _scores[leaderboard] = Math.Max(score, _scores.GetValueOrDefault(leaderboard));
        return Task.FromResult(true);
    }

    public Task<bool> ReportProgress(string achievement, float percent)
    {
        if (percent >= 100) _achievements.Add(achievement);
        return Task.FromResult(true);
    }

    public void Reset()
    {
        _scores.Clear();
        _achievements.Clear();
    }

    public async Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard)
    {
        if (await ExchangeCards() is not { } others) return null;
        var me = new Rank("You", "portrait_12", "", _scores.GetValueOrDefault(leaderboard), IsMe: true);
        return [.. others.Select(other => other.In(leaderboard)).Concat(InventedPlayers.In(leaderboard)).Append(me).OrderByDescending(rank => rank.Score)];
    }

    public Task<IReadOnlySet<string>?> LoadAchievements() => Task.FromResult<IReadOnlySet<string>?>(_achievements);

    /// <summary>Publishes the player's scores if the player agrees, and returns those of the others. Null if the folder can't be reached.</summary>
    private async Task<Card[]?> ExchangeCards()
    {
        if (folder is null || HeliosHelper.UserId is not { } me) return [];
        var isOwnerAway = HeliosHelper.IsOwnerAway; // other players who continue the game can't decide for its owner or change the owner's scores
        if (!isOwnerAway && AskForConsent is not null && !Preferences.Current.HasKey(IsShownKey) && await AskForConsent() is { } answer)
            PreferencesHelper.SetBool(IsShownKey, answer);
        var isShown = AskForConsent is null || PreferencesHelper.GetBool(IsShownKey);
        var card = new Card(UserManager.UserName, PortraitName(me.Sum(letter => letter) % PortraitCount), new(_scores));
        try
        {
            var last = Preferences.Current.GetString(LastAccountKey, me);
            var others = await Task.Run(() => folder.RunExclusively(() =>
            {
                if (last != me && !AccountServer.HasOwner(folder, last)) folder.Delete(Kind, last); // the player was a guest, and has signed in since
                if (!isOwnerAway && isShown) folder.Write(Kind, me, card);
                else if (!isOwnerAway) folder.Delete(Kind, me);
                return folder.ReadAllBut<Card>(Kind, me).ToArray();
            }));
            Preferences.Current.SetString(LastAccountKey, me);
            return others;
        }
        catch (Exception error) when (error is HttpRequestException or JsonException)
        {
            Debugger.Error($"The rankings can't be read: {error.Message}");
            return null;
        }
    }

    private static string PortraitName(int number) => $"portrait_{number + 1}";

    /// <summary>A player's published entry. Players may have edited the file by hand.</summary>
    private sealed record Card(
        [property: JsonRequired] string Name, [property: JsonRequired] string Portrait, [property: JsonRequired] Dictionary<string, long> Scores)
    {
        public Rank In(string leaderboard) => new(
            UserManager.CleanName(Name),
            Enumerable.Range(0, PortraitCount).Select(PortraitName).Contains(Portrait) ? Portrait : PortraitName(0),
            "Plays in your orchard too",
            Math.Clamp(Scores.GetValueOrDefault(leaderboard), 0, MaxScore));
    }
}
