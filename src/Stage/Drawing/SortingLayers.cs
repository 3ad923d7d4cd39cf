namespace Coppermere.Stage;

/// <summary>
/// Named layers, which decide first what covers what. Within a layer the order counts, then the depth, then the position in
/// the tree. Games can add layers in between.
/// </summary>
public static class SortingLayers
{
    public const string Default = "Default";

    private static readonly Dictionary<string, int> Ranks = new() { ["Background"] = 0, [Default] = 30, ["Canvas"] = 40, ["Front"] = 70 };

    /// <param name="rank">Higher ranks cover lower ones. Background has 0, Default 30, Canvas 40 and Front 70.</param>
    public static void Add(string name, int rank) => Ranks[name] = rank;

    public static int RankOf(string name) =>
        Ranks.TryGetValue(name, out var rank) ? rank : throw new ArgumentException($"There is no sorting layer \"{name}\".", nameof(name));
}
