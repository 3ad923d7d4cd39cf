using Coppermere.Loop;

namespace Data;

/// <summary>The player's records of all nodes, in the order in which these were made.</summary>
public static class ContextPool
{
    public static IReadOnlyList<IContextHolder> List => Instances;

    private static List<IContextHolder> Instances => GameLoop.Current.The<List<IContextHolder>>();

    public static void Add(IContextHolder holder) => Instances.Add(holder);

    /// <summary>Knows none any more. They stay as they are.</summary>
    public static void Reset() => Instances.Clear();

    public static void LoadAllContext() => Instances.ForEach(holder => holder.LoadContext());

    /// <summary>Whoever calls saves the stored values.</summary>
    public static void SaveAllContext() => Instances.ForEach(holder => holder.SaveContext());
}
