using System.Globalization;
using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>
/// Stands in for all other players: it fills each group in which somebody is, and each member wins points at a pace of his own,
/// the first hardly any and the last many.
/// </summary>
/// <param name="database">In which the groups are.</param>
public sealed class RankingCrowd(IRealtimeDatabase database)
{
    private const float BetweenLooks = 5; // seconds
    private const double MostPoints = 14; // an hour

    private static readonly string[] Names =
    [
        "Ada", "Basil", "Cleo", "Dora", "Emil", "Flora", "Gus", "Hazel", "Igor", "Juno", "Kiki", "Leo", "Mabel", "Nico", "Olive", "Poppy", "Quinn", "Rosa", "Sunny",
        "Tilda", "Umi", "Viola", "Wanda", "Xenia", "Yoko", "Zoe", "Apple7", "Berry", "Cookie", "Dumpling", "Eclair", "Figaro", "Ginger", "Honey3", "Icing", "Jelly",
        "Kiwi", "Lemony", "Muffin", "Nutmeg", "Oats", "Pickle", "Quince", "Raisin", "Scone", "Toffee", "Ume", "Vanilla", "Waffle", "Yam", "Zest", "Acorn", "Bramley",
    ];

    private bool _isPlaying;

    /// <summary>Until the game ends.</summary>
    public async Task Play()
    {
        var waits = GameLoop.Current.Waits;
        foreach (var ranking in RankingEvent.All) await database.Watch(ranking.Root, groups => Play(ranking, groups).Forget()); // whoever comes finds them there
        while (true)
        {
            await waits.RealSeconds(BetweenLooks);
            foreach (var ranking in RankingEvent.All) await Play(ranking, await database.Read(ranking.Root));
        }
    }

    private static IEnumerable<KeyValuePair<string, JsonNode?>> Children(JsonNode? node) => node is JsonObject children ? children.Where(child => child.Value is JsonObject) : [];

    private async Task Play(RankingEvent ranking, JsonNode? events)
    {
        if (_isPlaying) return; // they are heard themselves
        _isPlaying = true;
        foreach (var (id, names) in Children(events))
            foreach (var (name, groups) in Children(names))
                foreach (var (number, _) in Children(groups))
                    await database.Change($"{ranking.Root}/{id}/{name}/{number}", group => Fill(ranking, int.Parse(id, CultureInfo.InvariantCulture), group!));
        _isPlaying = false;
    }

    /// <summary>Null when nothing has changed.</summary>
    private static JsonNode? Fill(RankingEvent ranking, int id, JsonNode group)
    {
        var (start, end) = (ranking.GetStartDate(id), ranking.GetEndDate(id));
        var hours = ((DateTimeWrapper.NowUtc < end ? DateTimeWrapper.NowUtc : end) - start).TotalHours;
        var hasChanged = false;
        for (var i = 1; i < ranking.GroupSize; i++)
        {
            var (member, score) = ($"crowd{i}", (int)(hours * MostPoints * i / ranking.GroupSize));
            if ((int?)group[member]?["score"] == score) continue;
            group[member] = new JsonObject { ["name"] = Names[(i * 7 + id) % Names.Length], ["score"] = score };
            hasChanged = true;
        }
        group["count"] = ranking.GroupSize;
        return hasChanged ? group : null;
    }
}
