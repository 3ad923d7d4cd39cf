using System.Globalization;
using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>
/// Stands in for all other players: it fills each group in which somebody is, and each member wins points at a pace of his own,
/// the first hardly any and the last many.
/// </summary>
/// <param name="database">Holds the groups.</param>
public sealed class RankingCrowd(IRealtimeDatabase database)
{
    private const float BetweenLooks = 60; // seconds
    private const int MostEvents = 1_000_000; // of one competition, in some centuries

    private static readonly TimeSpan Memory = TimeSpan.FromDays(30); // after the end

    private static readonly string[] Names =
    [
        "Ada", "Basil", "Cleo", "Dora", "Emil", "Flora", "Gus", "Hazel", "Igor", "Juno", "Kiki", "Leo", "Mabel", "Nico", "Olive", "Poppy",
        "Quinn", "Rosa", "Sunny", "Tilda", "Umi", "Viola", "Wanda", "Xenia", "Yoko", "Zoe", "Apple7", "Berry", "Cookie", "Dumpling",
        "Eclair", "Figaro", "Ginger", "Honey3", "Icing", "Jelly", "Kiwi", "Lemony", "Muffin", "Nutmeg", "Oats", "Pickle", "Quince",
        "Raisin", "Scone", "Toffee", "Ume", "Vanilla", "Waffle", "Yam", "Zest", "Acorn", "Bramley",
    ];

    private bool _isPlaying;
    private bool _hasNews;

    /// <summary>Goes on until the game ends.</summary>
    public async Task Play()
    {
        var (waits, app) = (GameLoop.Current.Waits, GameLoop.Current.App);
        await Try(Forget);
        await Try(async () =>
        {
            foreach (var ranking in RankingEvent.All) await database.Watch(ranking.Root, _ => PlayAll().Forget()); // whoever comes finds them there
        });
        app.Resumed += () => PlayAll().Forget(); // nothing has gone on while the game was put aside
        while (true)
        {
            await waits.RealSeconds(BetweenLooks);
            await PlayAll();
        }
    }

    /// <summary>Where nobody answers there is nobody to play with.</summary>
    private static async Task Try(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (IOException error)
        {
            Debugger.Info($"The crowd can't play now: {error.Message}");
        }
    }

    /// <summary>Takes away what ended long ago. Who comes back for his prize even later makes a group of his own, with the same others.</summary>
    private async Task Forget()
    {
        foreach (var ranking in RankingEvent.All)
            foreach (var (id, _) in Events(await database.Read(ranking.Root)))
                if (ranking.GetEndDate(id) + Memory < DateTimeWrapper.NowUtc)
                    await database.Write($"{ranking.Root}/{id}", null);
    }

    private async Task PlayAll()
    {
        _hasNews = true;
        if (_isPlaying) return; // they are heard themselves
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

    /// <summary>By their numbers. What has none can't be an event: somebody else has written it.</summary>
    private static IEnumerable<(int Id, JsonNode? Names)> Events(JsonNode? events) => Children(events)
        .Select(child => (Id: int.TryParse(child.Key, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0, child.Value))
        .Where(child => child.Id is > 0 and < MostEvents);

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

    /// <summary>Null when nothing has changed, or the group has gone.</summary>
    private static JsonNode? Fill(RankingEvent ranking, int id, double hours, JsonNode? group)
    {
        if (group is not JsonObject) return null;
        var hasChanged = false;
        for (var i = 1; i < ranking.GroupSize; i++)
        {
            var (member, score) = ($"crowd{i}", (int)(hours * ranking.Pace * i / ranking.GroupSize));
            if (group[member] is JsonObject known && known["score"] is JsonValue points && points.TryGetValue<int>(out var before) && before >= score)
                continue; // a computer whose clock is ahead has been here
            group[member] = new JsonObject { ["name"] = Names[(i * 7 + id) % Names.Length], ["score"] = score };
            hasChanged = true;
        }
        group["count"] = ranking.GroupSize;
        return hasChanged ? group : null;
    }
}
