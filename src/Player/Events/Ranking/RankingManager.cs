using System.Text.Json.Nodes;
using Tarnwick;
using Utility;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>
/// The player in a competition: he joins a group, collects points until the end, and takes the prize of his place. Only then he can
/// join the next one.
/// </summary>
/// <param name="ranking">Which one.</param>
public sealed class RankingManager(RankingEvent ranking) : EventController
{
    private const int MostGroups = 100; // that are looked at
    private const float QuietSeconds = 1;

    private Task<bool> _reaching = Task.FromResult(true);
    private Task<bool>? _following;
    private IDisposable? _watch;
    private IReadOnlyList<RankingInfo>? _others; // in the group; null until it is known who they are

    public enum State
    {
        NONE = 0,

        /// <summary>The player may join.</summary>
        STARTED = 1,

        JOINED = 2,

        /// <summary>It is over, and the player hasn't seen how.</summary>
        ENDED = 3,
    }

    public override string Name => ranking.Name;

    public RankingEvent Event => ranking;

    /// <summary>Told of changes in the group.</summary>
    public ThrottleAction<RankingManager> Changed { get; } = new(QuietSeconds);

    /// <summary>Points of the player.</summary>
    public int Score
    {
        get => Preferences.Current.GetInt(ScoreKey);
        private set => Preferences.Current.SetInt(ScoreKey, value);
    }

    /// <summary>The place at which the player has last seen himself; 0 if nowhere.</summary>
    public int LastPlace
    {
        get => Preferences.Current.GetInt(LastOrderKey);
        set => Preferences.Current.SetInt(LastOrderKey, value);
    }

    /// <summary>All of the group, the best first.</summary>
    public IReadOnlyList<RankingInfo> Members =>
        [.. Others.Prepend(new(UserManager.GetMyUserId(), UserManager.UserName, Score)).OrderByDescending(member => member.Score)];

    /// <summary>The player's place, from 1.</summary>
    public int Place => 1 + Others.Count(other => other.Score > Score);

    /// <summary>In universal time.</summary>
    public DateTime EndDate => ranking.GetEndDate(EventId > 0 ? EventId : ranking.GetIdByNow());

    /// <summary>The player belongs to a group. So it stays until he has seen how it ends.</summary>
    public bool IsJoined => EventId > 0;

    private IReadOnlyList<RankingInfo> Others => _others ?? [];

    private string[] Keys => [EventIdKey, GroupNameKey, GroupIdKey, ScoreKey, LastOrderKey, StartKey];

    private string EventIdKey => ranking.Root + "_EVENT_ID";

    private string GroupNameKey => ranking.Root + "_GROUP_NAME";

    private string GroupIdKey => ranking.Root + "_GROUP_ID";

    private string ScoreKey => ranking.Root + "_SCORE";

    private string LastOrderKey => ranking.Root + "_LAST_ORDER";

    private string StartKey => "RANKING_EVENT_START_POPUP_" + ranking.Id;

    private int EventId
    {
        get => PreferencesHelper.GetCount(EventIdKey, ranking.GetIdByNow());
        set => Preferences.Current.SetInt(EventIdKey, value);
    }

    /// <summary>The name of the groups among which the player's is.</summary>
    private string GroupName
    {
        get => Preferences.Current.GetString(GroupNameKey);
        set => Preferences.Current.SetString(GroupNameKey, value);
    }

    /// <summary>The number of the player's group; 0 before he has one.</summary>
    private int GroupId
    {
        get => Preferences.Current.GetInt(GroupIdKey);
        set => Preferences.Current.SetInt(GroupIdKey, value);
    }

    /// <summary>The path of the player's group in the database. Earlier versions have stored all of it as the name.</summary>
    private string GroupPath => GroupName.Contains('/') || GroupName.Length == 0 ? GroupName : $"{ranking.Root}/{EventId}/{GroupName}/{GroupId}";

    private static IRealtimeDatabase Database => Rankings.Database;

    /// <summary>A result, or an invitation.</summary>
    public override int Waiting => GetState() is State.ENDED || GetState() is State.STARTED && !IsStarted() ? 1 : 0;

    /// <summary>While it is switched off, nothing is seen of a competition that has begun.</summary>
    public State GetState() =>
        !IsOpen ? State.NONE
        : IsJoined ? DateTimeWrapper.NowUtc < EndDate ? State.JOINED : State.ENDED
        : ranking.GetIdByNow() is > 0 and var id && DateTimeWrapper.NowUtc < ranking.GetLastEntry(id) ? State.STARTED
        : State.NONE;

    /// <summary>The player has looked at the invitation to the present event.</summary>
    public bool IsStarted() => Preferences.Current.GetInt(StartKey) == ranking.GetIdByNow();

    public void SetStart(bool started)
    {
        Remember.Set(StartKey, started ? ranking.GetIdByNow() : 0);
        SendRedraw();
    }

    /// <summary>The name of a timer that runs until the end.</summary>
    public string GetEventTimer()
    {
        LocalTimerManager.SetTimer(ranking.Root + "_TIMER", EndDate);
        return ranking.Root + "_TIMER";
    }

    /// <summary>Finds a group with room for the player. False when nobody answers, or there is nothing to join.</summary>
    public async Task<bool> Join()
    {
        if (GetState() != State.STARTED) return GetState() == State.JOINED;
        var id = ranking.GetIdByNow();
        var (name, group) = (ranking.GetNewGroupName(), 0);
        await Reach(async () => group = await Register($"{ranking.Root}/{id}/{name}"));
        if (group == 0) return false;
        (EventId, GroupName, GroupId, Score, LastPlace) = (id, name, group, 0, 0);
        Preferences.Current.Save();
        SendRedraw();
        return await Follow();
    }

    /// <summary>Brings the group of a player who has joined. False when nobody answers.</summary>
    public Task<bool> Follow()
    {
        if (_following is null or { IsCompletedSuccessfully: true, Result: false }) _following = Reach(async () =>
        {
            await Tell();
            _watch = await Database.Watch(GroupPath, OnGroupChanged);
        });
        return _following;
    }

    public override void CountWin(LevelResult result) => AddPoints(ranking.GetPoints(0));

    public override void CountStars(LevelResult result, int before) => AddPoints(ranking.GetPoints(result.Stars) - ranking.GetPoints(before));

    public override void SaveData(UGD data) => Marks.Save(data, Keys);

    /// <summary>The group of the other game is another one.</summary>
    public override void LoadData(UGD data)
    {
        LeaveGroup();
        Marks.Load(data, Keys);
        Changed.InvokeImmediately(this); // who looks at the old one has nothing to take there
    }

    /// <summary>The player goes by another name now.</summary>
    public void WriteName(string name)
    {
        if (IsJoined) Reach(() => WriteValue("name", name)).Forget();
    }

    private void AddPoints(int points)
    {
        if (points == 0 || GetState() != State.JOINED) return;
        Score += points;
        Preferences.Current.Save();
        SendRedraw();
        Reach(Tell).Forget();
    }

    /// <summary>
    /// Gives the player what his place has won, and tells it: nothing when he has it, or has won nothing. With that the event is
    /// over for him.
    /// </summary>
    public IReadOnlyList<RewardInfo> Claim()
    {
        if (GetState() != State.ENDED || _others is null) return [];
        var rewards = RewardTables.Ranking.ElementAtOrDefault(Place - 1) ?? [];
        LeaveGroup();
        (EventId, GroupName, GroupId) = (0, "", 0);
        RewardManager.GiveRewards(rewards, "ranking_reward"); // stores all of it at once
        SendRedraw();
        return rewards;
    }

    private void LeaveGroup()
    {
        _watch?.Dispose();
        (_watch, _following, _others) = (null, null, null);
    }

    /// <summary>The player doesn't want to be known any more. False when nobody answers.</summary>
    public Task<bool> Leave() => GroupPath.Length == 0 ? Task.FromResult(true) : Reach(() => Database.Write($"{GroupPath}/{UserManager.GetMyUserId()}", null));

    /// <summary>Groups have numbers. Who finds the last one full opens the next.</summary>
    /// <returns>That of a group which has counted the player; 0 when all are full.</returns>
    private async Task<int> Register(string groups)
    {
        await Database.Change($"{groups}/count", count => count is null ? 1 : null);
        for (var tries = 0; tries < MostGroups; tries++)
        {
            var number = Number(await Database.Read($"{groups}/count"));
            if (await Database.Change($"{groups}/{number}/count", count => Number(count) < ranking.GroupSize ? Number(count) + 1 : null)) return number;
            await Database.Change($"{groups}/count", count => Number(count) == number ? number + 1 : null); // unless somebody else has done it
        }
        return 0;
    }

    private static int Number(JsonNode? node) => node is JsonValue value && value.TryGetValue<int>(out var number) ? number : 0;

    /// <summary>One after another: what is still being told would bring back who leaves. False when nobody answers.</summary>
    private Task<bool> Reach(Func<Task> work) => _reaching = ReachAfter(_reaching, work);

    private async Task<bool> ReachAfter(Task<bool> before, Func<Task> work)
    {
        await before;
        try
        {
            await work();
            return true;
        }
        catch (IOException error)
        {
            Debugger.Error($"{ranking.Name} can't be reached: {error.Message}");
            return false;
        }
    }

    private async Task Tell()
    {
        await WriteValue("name", UserManager.UserName);
        await WriteValue("score", Score);
    }

    private Task WriteValue(string key, JsonNode value) => Database.Write($"{GroupPath}/{UserManager.GetMyUserId()}/{key}", value);

    private void OnGroupChanged(JsonNode? group)
    {
        if (group is not JsonObject members || !IsJoined) return;
        var others = new List<RankingInfo>();
        foreach (var (id, member) in members)
            if (id != UserManager.GetMyUserId() && member is JsonObject && member["name"] is { } name)
                others.Add(new(id, UserManager.ReadName($"{name}"), Number(member["score"])));
        _others = others;
        Changed.ThrottleInvoke(this);
    }
}
