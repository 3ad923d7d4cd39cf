namespace Coppermere.Stage;

/// <summary>
/// What covers what, first of all. Within a layer the order decides, then the depth, then the place in the tree. A game adds
/// layers of its own between these.
/// </summary>
public static class SortingLayers
{
    public const string Default = "Default";

    private static readonly Dictionary<string, int> Ranks = new() { ["Background"] = 0, [Default] = 30, ["Canvas"] = 40, ["Front"] = 70 };

    /// <param name="name">The name of the new layer.</param>
    /// <param name="rank">Higher ones cover lower ones: the background has 0, the default layer 30, interfaces 40 and what comes to the front 70.</param>
    public static void Add(string name, int rank) => Ranks[name] = rank;

    public static int RankOf(string name) =>
        Ranks.TryGetValue(name, out var rank) ? rank : throw new ArgumentException($"There is no sorting layer \"{name}\".", nameof(name));
}
