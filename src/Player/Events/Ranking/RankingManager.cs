using System.Text.Json.Nodes;
using Tarnwick;
using Utility;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>The player in a competition: he joins a group, collects points until the end, and takes the prize of his place. Only then he can join the next one.</summary>
/// <param name="ranking">Which one.</param>
/// <param name="database">Where he meets the others.</param>
public sealed class RankingManager(RankingEvent ranking, IRealtimeDatabase database)
{
    private const int MostGroups = 100; // that are looked at
    private const float QuietSeconds = 1;

    private readonly Dictionary<string, RankingInfo> _others = [];
    private Task<bool>? _following;
    private IDisposable? _watch;
    private bool _isKnown; // who else is in the group

    public enum State
    {
        NONE = 0,

        /// <summary>The player may join.</summary>
        STARTED = 1,

        JOINED = 2,

        /// <summary>It is over, and the player hasn't seen how.</summary>
        ENDED = 3,
    }

    public RankingEvent Event => ranking;

    /// <summary>Told of changes in the group.</summary>
    public ThrottleAction<RankingManager> Changed { get; } = new(QuietSeconds);

    /// <summary>Points of the player.</summary>
    public int Score
    {
        get => Preferences.Current.GetInt(ranking.Root + "_SCORE");
        private set => Preferences.Current.SetInt(ranking.Root + "_SCORE", value);
    }

    /// <summary>The place at which the player has last seen himself; 0 if nowhere.</summary>
    public int LastPlace
    {
        get => Preferences.Current.GetInt(ranking.Root + "_LAST_ORDER");
        set => Preferences.Current.SetInt(ranking.Root + "_LAST_ORDER", value);
    }

    /// <summary>All of the group, the best first.</summary>
    public IReadOnlyList<RankingInfo> Members => [.. _others.Values.Prepend(new(Profile.VID, UserManager.UserName, Score)).OrderByDescending(member => member.Score)];

    /// <summary>The player's place, from 1.</summary>
    public int Place => 1 + _others.Values.Count(other => other.Score > Score);

    /// <summary>In universal time.</summary>
    public DateTime EndDate => ranking.GetEndDate(EventId > 0 ? EventId : ranking.GetIdByNow());

    /// <summary>The player belongs to a group. So it stays until he has seen how it ends.</summary>
    public bool IsJoined => EventId > 0;

    private int EventId
    {
        get => PreferencesHelper.GetCount(ranking.Root + "_EVENT_ID", ranking.GetIdByNow());
        set => Preferences.Current.SetInt(ranking.Root + "_EVENT_ID", value);
    }

    /// <summary>That of the player's group, in the database.</summary>
    private string GroupPath
    {
        get => Preferences.Current.GetString(ranking.Root + "_GROUP_NAME");
        set => Preferences.Current.SetString(ranking.Root + "_GROUP_NAME", value);
    }

    public State GetState() =>
        IsJoined ? DateTimeWrapper.NowUtc < EndDate ? State.JOINED : State.ENDED
        : ranking.Plan.IsOpen && ranking.GetIdByNow() is > 0 and var id && DateTimeWrapper.NowUtc < ranking.GetLastEntry(id) ? State.STARTED
        : State.NONE;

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
        string? path = null;
        await Reach(async () => path = await Register($"{ranking.Root}/{id}/{ranking.GetNewGroupName()}"));
        if (path is null) return false;
        (EventId, GroupPath, Score, LastPlace) = (id, path, 0, 0);
        Preferences.Current.Save();
        return await Follow();
    }

    /// <summary>Brings the group of a player who has joined. False when nobody answers.</summary>
    public Task<bool> Follow()
    {
        if (_following is null or { IsCompletedSuccessfully: true, Result: false }) _following = Reach(async () =>
        {
            await Tell();
            _watch = await database.Watch(GroupPath, OnGroupChanged);
        });
        return _following;
    }

    /// <summary>The player has won a level.</summary>
    public void AddWin(int stars) => AddPoints(ranking.GetPoints(stars));

    /// <summary>Bonus time has brought that level more.</summary>
    public void AddStars(int before, int now) => AddPoints(ranking.GetPoints(now) - ranking.GetPoints(before));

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
        Reach(Tell).Forget();
    }

    /// <summary>Gives the player what his place has won, and tells it: nothing when he has it, or has won nothing. With that the event is over for him.</summary>
    public IReadOnlyList<RewardInfo> Claim()
    {
        if (GetState() != State.ENDED || !_isKnown) return [];
        var rewards = RewardTables.Ranking.ElementAtOrDefault(Place - 1) ?? [];
        ResetEventId();
        RewardManager.GiveRewards(rewards, "ranking_reward"); // stores all of it at once
        return rewards;
    }

    private void ResetEventId()
    {
        _watch?.Dispose();
        (EventId, GroupPath, _following, _isKnown) = (0, "", null, false);
        _others.Clear();
    }

    /// <summary>The player doesn't want to be known any more. False when nobody answers.</summary>
    public Task<bool> Leave() => GroupPath.Length == 0 ? Task.FromResult(true) : Reach(() => database.Write($"{GroupPath}/{Profile.VID}", null));

    /// <summary>Groups have numbers. Who finds the last one full opens the next.</summary>
    /// <returns>The path of a group that has counted the player; null when all are full.</returns>
    private async Task<string?> Register(string groups)
    {
        await database.Change($"{groups}/count", count => count is null ? 1 : null);
        for (var tries = 0; tries < MostGroups; tries++)
        {
            var number = Number(await database.Read($"{groups}/count"));
            if (await database.Change($"{groups}/{number}/count", count => Number(count) < ranking.GroupSize ? Number(count) + 1 : null)) return $"{groups}/{number}";
            await database.Change($"{groups}/count", count => Number(count) == number ? number + 1 : null); // unless somebody else has done it
        }
        return null;
    }

    private static int Number(JsonNode? node) => node is JsonValue value && value.TryGetValue<int>(out var number) ? number : 0;

    /// <summary>False when nobody answers.</summary>
    private async Task<bool> Reach(Func<Task> work)
    {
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

    private Task WriteValue(string key, JsonNode value) => database.Write($"{GroupPath}/{Profile.VID}/{key}", value);

    private void OnGroupChanged(JsonNode? group)
    {
        if (group is not JsonObject members || !IsJoined) return;
        foreach (var (id, member) in members)
            if (id != Profile.VID && member is JsonObject && member["name"] is { } name) _others[id] = new(id, $"{name}", Number(member["score"]));
        _isKnown = true;
        Changed.ThrottleInvoke(this);
    }
}
