using System.Text.Json.Nodes;
using Tarnwick;
using Utility;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>The player's part in a competition. Players can only join the next competition after they have seen the result of the last one.</summary>
public sealed class RankingManager(RankingEvent ranking) : EventController
{
    private const int MaxTries = 100; // attempts to find a group with a free place
    private const float QuietSeconds = 1;

    private Task<bool> _lastCall = Task.FromResult(true);
    private Task<bool>? _following;
    private IDisposable? _watch;
    private IReadOnlyList<RankingInfo>? _others; // other members of the group; null until they are loaded

    public enum State
    {
        NONE = 0,

        /// <summary>The player can join.</summary>
        STARTED = 1,

        JOINED = 2,

        /// <summary>The competition has ended, and the player hasn't seen the result yet.</summary>
        ENDED = 3,
    }

    public override string Name => ranking.Name;

    public RankingEvent Event => ranking;

    /// <summary>Calls its listeners when members or scores of the player's group have changed.</summary>
    public ThrottleAction<RankingManager> Changed { get; } = new(QuietSeconds);

    public int Score
    {
        get => Preferences.Current.GetInt(ScoreKey);
        private set => Preferences.Current.SetInt(ScoreKey, value);
    }

    /// <summary>The player's place when they last saw the ranking. 0 if they haven't seen it yet.</summary>
    public int LastPlace
    {
        get => Preferences.Current.GetInt(LastOrderKey);
        set => Preferences.Current.SetInt(LastOrderKey, value);
    }

    /// <summary>All members of the group, from best to worst.</summary>
    public IReadOnlyList<RankingInfo> Members =>
        [.. Others.Prepend(new(UserManager.GetMyUserId(), UserManager.UserName, Score)).OrderByDescending(member => member.Score)];

    /// <summary>The player's place, from 1.</summary>
    public int Place => 1 + Others.Count(other => other.Score > Score);

    /// <summary>End of the competition that the player has joined, or else of the latest competition, in UTC.</summary>
    public DateTime EndDate => ranking.GetEndDate(EventId > 0 ? EventId : ranking.GetIdByNow());

    /// <summary>The player belongs to a group. Stays true until they have seen the result.</summary>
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

    /// <summary>Name that the player's group shares with other groups; see <see cref="RankingEvent.GetNewGroupName"/>.</summary>
    private string GroupName
    {
        get => Preferences.Current.GetString(GroupNameKey);
        set => Preferences.Current.SetString(GroupNameKey, value);
    }

    /// <summary>Number of the player's group. 0 if there is none.</summary>
    private int GroupId
    {
        get => Preferences.Current.GetInt(GroupIdKey);
        set => Preferences.Current.SetInt(GroupIdKey, value);
    }

    /// <summary>Path of the player's group in the database. Earlier versions have stored the whole path as the name.</summary>
    private string GroupPath => GroupName.Contains('/') || GroupName.Length == 0 ? GroupName : $"{ranking.Root}/{EventId}/{GroupName}/{GroupId}";

    private static IRealtimeDatabase Database => Rankings.Database;

    /// <summary>1 if there is a result or an invitation that the player hasn't seen yet. Otherwise 0.</summary>
    public override int PendingCount => GetState() is State.ENDED || GetState() is State.STARTED && !IsStarted() ? 1 : 0;

    /// <summary>Returns <see cref="State.NONE"/> while the event is switched off, even if the player has joined a competition.</summary>
    public State GetState() =>
        !IsOpen ? State.NONE
        : IsJoined ? DateTimeWrapper.NowUtc < EndDate ? State.JOINED : State.ENDED
        : ranking.GetIdByNow() is > 0 and var id && DateTimeWrapper.NowUtc < ranking.GetLastEntry(id) ? State.STARTED
        : State.NONE;

    /// <summary>Whether the player has seen the invitation to the current competition.</summary>
    public bool IsStarted() => Preferences.Current.GetInt(StartKey) == ranking.GetIdByNow();

    public void SetStart(bool started)
    {
        PreferenceSaver.Set(StartKey, started ? ranking.GetIdByNow() : 0);
        SendRedraw();
    }

    /// <summary>Returns the key of a timer that runs until the end of the competition.</summary>
    public string GetEventTimer()
    {
        LocalTimerManager.SetTimer(ranking.Root + "_TIMER", EndDate);
        return ranking.Root + "_TIMER";
    }

    /// <summary>Joins a group with a free place. Returns false if no competition is open, no place was found, or the database can't be reached.</summary>
    public async Task<bool> Join()
    {
        if (GetState() != State.STARTED) return GetState() == State.JOINED;
        var id = ranking.GetIdByNow();
        var name = ranking.GetNewGroupName();
        var group = 0;
        await CallDatabase(async () => group = await Register($"{ranking.Root}/{id}/{name}"));
        if (group == 0) return false;
        EventId = id;
        GroupName = name;
        GroupId = group;
        Score = 0;
        LastPlace = 0;
        Preferences.Current.Save();
        SendRedraw();
        return await Follow();
    }

    /// <summary>Loads the player's group, and keeps it up to date. Returns false if the database can't be reached.</summary>
    public Task<bool> Follow()
    {
        if (_following is null or { IsCompletedSuccessfully: true, Result: false }) _following = CallDatabase(async () =>
        {
            await WritePlayer();
            _watch = await Database.Watch(GroupPath, OnGroupChanged);
        });
        return _following;
    }

    public override void CountWin(LevelResult result) => AddPoints(ranking.GetPoints(0));

    public override void CountStars(LevelResult result, int before) => AddPoints(ranking.GetPoints(result.Stars) - ranking.GetPoints(before));

    public override void SaveData(UGD data) => KeyedValues.Save(data, Keys);

    /// <summary>Stops following the current group, because the loaded game belongs to another group.</summary>
    public override void LoadData(UGD data)
    {
        StopFollowing();
        KeyedValues.Load(data, Keys);
        Changed.InvokeImmediately(this); // updates the views at once, so that they don't offer the old group's prize
    }

    public void WriteName(string name)
    {
        if (IsJoined) CallDatabase(() => WriteValue("name", name)).Forget();
    }

    private void AddPoints(int points)
    {
        if (points == 0 || GetState() != State.JOINED) return;
        Score += points;
        Preferences.Current.Save();
        SendRedraw();
        CallDatabase(WritePlayer).Forget();
    }

    /// <summary>Gives the player the prize for their place, and returns it. Empty if there is none. Ends the competition for them.</summary>
    public IReadOnlyList<RewardInfo> Claim()
    {
        if (GetState() != State.ENDED || _others is null) return [];
        var rewards = RewardTables.Ranking.ElementAtOrDefault(Place - 1) ?? [];
        StopFollowing();
        (EventId, GroupName, GroupId) = (0, "", 0);
        RewardManager.GiveRewards(rewards, "ranking_reward"); // GiveRewards also stores that the player has left the group
        SendRedraw();
        return rewards;
    }

    private void StopFollowing()
    {
        _watch?.Dispose();
        (_watch, _following, _others) = (null, null, null);
    }

    /// <summary>Deletes the player's entry in the database. Returns false if the database can't be reached.</summary>
    public Task<bool> Leave() =>
        GroupPath.Length == 0 ? Task.FromResult(true) : CallDatabase(() => Database.Write($"{GroupPath}/{UserManager.GetMyUserId()}", null));

    /// <summary>Finds a place in the newest group. If it is full, this opens another one.</summary>
    /// <returns>Number of the group with the place. 0 if there was still no place after <see cref="MaxTries"/> attempts.</returns>
    private async Task<int> Register(string groups)
    {
        await Database.Change($"{groups}/count", count => count is null ? 1 : null);
        for (var tries = 0; tries < MaxTries; tries++)
        {
            var number = Number(await Database.Read($"{groups}/count"));
            if (await Database.Change($"{groups}/{number}/count", count => Number(count) < ranking.GroupSize ? Number(count) + 1 : null)) return number;
            await Database.Change($"{groups}/count", count => Number(count) == number ? number + 1 : null); // opens the next group, unless others already have
        }
        return 0;
    }

    private static int Number(JsonNode? node) => node is JsonValue value && value.TryGetValue<int>(out var number) ? number : 0;

    /// <summary>Runs the calls in order, so that a late call can't add a player again who has left. Returns false if the database fails.</summary>
    private Task<bool> CallDatabase(Func<Task> work) => _lastCall = CallDatabaseAfter(_lastCall, work);

    private async Task<bool> CallDatabaseAfter(Task<bool> before, Func<Task> work)
    {
        await before;
        try
        {
            await work();
            return true;
        }
        catch (IOException error)
        {
            Debugger.Error($"Cannot reach the database of {ranking.Name}: {error.Message}");
            return false;
        }
    }

    private async Task WritePlayer()
    {
        await WriteValue("name", UserManager.UserName);
        await WriteValue("score", Score);
    }

    /// <summary>Does nothing if the player has left the group since the call was queued.</summary>
    private Task WriteValue(string key, JsonNode value) =>
        IsJoined ? Database.Write($"{GroupPath}/{UserManager.GetMyUserId()}/{key}", value) : Task.CompletedTask;

    private void OnGroupChanged(JsonNode? group)
    {
        if (group is not JsonObject members || !IsJoined) return;
        var others = new List<RankingInfo>();
        foreach (var (id, member) in members)
            if (id != UserManager.GetMyUserId() && member is JsonObject && member["name"] is { } name)
                others.Add(new(id, UserManager.CleanName($"{name}"), Number(member["score"])));
        _others = others;
        Changed.ThrottleInvoke(this);
    }
}
