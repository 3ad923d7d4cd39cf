namespace Coppermere.Stage;

/// <summary>
/// Named layers of drawables. Higher layers cover lower ones. Within a layer, drawables are sorted by their order, then by
/// depth, then by their position in the tree. Games can add layers in between.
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
