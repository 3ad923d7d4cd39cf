namespace Coppermere.Stage;

/// <summary>What covers what, first of all. Within a layer the order decides, then the depth, then the place in the tree.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    private static readonly string[] BackToFront =
        ["Background", "Game", "GameEffect", Default, "Canvas", "GameFront", "MissionEffect", "Front", "Tool"];

    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(BackToFront, name);
        return index >= 0 ? index : throw new ArgumentException($"There is no sorting layer \"{name}\".", nameof(name));
    }
}
