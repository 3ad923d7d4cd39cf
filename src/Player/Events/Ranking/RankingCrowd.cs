using System.Globalization;
using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>Simulates the other players in competitions. They fill each group that contains a player, and score at different speeds.</summary>
public sealed class RankingCrowd(IRealtimeDatabase database)
{
    private const float CheckInterval = 60; // seconds
    private const int MaxEvents = 1_000_000; // competitions with higher numbers are invalid; enough for centuries

    private static readonly TimeSpan KeepTime = TimeSpan.FromDays(30); // time from the end of a competition until its data is deleted

    private static readonly string[] Names =
    [
        "Ada", "Basil", "Cleo", "Dora", "Emil", "Flora", "Gus", "Hazel", "Igor", "Juno", "Kiki", "Leo", "Mabel", "Nico", "Olive", "Poppy",
        "Quinn", "Rosa", "Sunny", "Tilda", "Umi", "Viola", "Wanda", "Xenia", "Yoko", "Zoe", "Apple7", "Berry", "Cookie", "Dumpling",
        "Eclair", "Figaro", "Ginger", "Honey3", "Icing", "Jelly", "Kiwi", "Lemony", "Muffin", "Nutmeg", "Oats", "Pickle", "Quince",
        "Raisin", "Scone", "Toffee", "Ume", "Vanilla", "Waffle", "Yam", "Zest", "Acorn", "Bramley",
    ];

    private bool _isPlaying;
    private bool _hasNews;

    /// <summary>Simulates the other players until the program ends.</summary>
    public async Task Play()
    {
        var waits = GameLoop.Current.Waits;
        var app = GameLoop.Current.App;
        await Try(DeleteOldEvents);
        await Try(async () =>
        {
            // Fills new groups with simulated players at once, and not only after the next interval.
            foreach (var ranking in RankingEvent.All) await database.Watch(ranking.Root, _ => PlayAll().Forget());
        });
        app.Resumed += () => PlayAll().Forget(); // catches up, because the simulation stops while the game is paused
        while (true)
        {
            await waits.RealSeconds(CheckInterval);
            await PlayAll();
        }
    }

    /// <summary>Runs the work, and only logs a message if the database can't be reached.</summary>
    private static async Task Try(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (IOException error)
        {
            Debugger.Info($"Cannot update the simulated players: {error.Message}");
        }
    }

    /// <summary>Deletes competitions that ended long ago. A player who returns even later gets a new group with the same simulated members.</summary>
    private async Task DeleteOldEvents()
    {
        foreach (var ranking in RankingEvent.All)
            foreach (var (id, _) in Events(await database.Read(ranking.Root)))
                if (ranking.GetEndDate(id) + KeepTime < DateTimeWrapper.NowUtc)
                    await database.Write($"{ranking.Root}/{id}", null);
    }

    private async Task PlayAll()
    {
        _hasNews = true;
        if (_isPlaying) return; // the running call then checks all groups once more; its own changes to the database also lead here
        _isPlaying = true;
        while (_hasNews)
        {
            _hasNews = false;
            await Try(async () =>
            {
                foreach (var ranking in RankingEvent.All) await Play(ranking, await database.Read(ranking.Root));
            });
        }
        _isPlaying = false;
    }

    private static IEnumerable<KeyValuePair<string, JsonNode?>> Children(JsonNode? node) =>
        node is JsonObject children ? children.Where(child => child.Value is JsonObject) : [];

    /// <summary>Returns the competitions in the database, with their numbers. Ignores invalid entries, because other programs can write there, too.</summary>
    private static IEnumerable<(int Id, JsonNode? Names)> Events(JsonNode? events) => Children(events)
        .Select(child => (Id: int.TryParse(child.Key, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0, child.Value))
        .Where(child => child.Id is > 0 and < MaxEvents);

    private async Task Play(RankingEvent ranking, JsonNode? events)
    {
        foreach (var (id, names) in Events(events))
        {
            var (start, end) = (ranking.GetStartDate(id), ranking.GetEndDate(id));
            var hours = ((DateTimeWrapper.NowUtc < end ? DateTimeWrapper.NowUtc : end) - start).TotalHours;
            foreach (var (name, groups) in Children(names))
                foreach (var (group, members) in Children(groups))
                    if (Fill(ranking, id, hours, members?.DeepClone()) is not null)
                        await database.Change($"{ranking.Root}/{id}/{name}/{group}", group => Fill(ranking, id, hours, group));
        }
    }

    /// <summary>Returns the group with new scores for its simulated members. Null if nothing has changed, or if the group was deleted.</summary>
    private static JsonNode? Fill(RankingEvent ranking, int id, double hours, JsonNode? group)
    {
        if (group is not JsonObject) return null;
        var hasChanged = false;
        for (var i = 1; i < ranking.GroupSize; i++)
        {
            var (member, score) = ($"crowd{i}", (int)(hours * ranking.Pace * i / ranking.GroupSize));
            if (group[member] is JsonObject known && known["score"] is JsonValue points && points.TryGetValue<int>(out var before) && before >= score)
                continue; // keeps the stored score: if it is higher, it comes from a computer whose clock is ahead
            group[member] = new JsonObject { ["name"] = Names[(i * 7 + id) % Names.Length], ["score"] = score };
            hasChanged = true;
        }
        group["count"] = ranking.GroupSize;
        return hasChanged ? group : null;
    }
}
