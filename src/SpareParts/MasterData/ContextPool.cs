using Coppermere.Loop;

namespace Data;

/// <summary>The player's records of all nodes, in the order in which the nodes were created.</summary>
public static class ContextPool
{
    public static IReadOnlyList<IContextHolder> List => Instances;

    private static List<IContextHolder> Instances => GameLoop.Current.GetSingleton<List<IContextHolder>>();

    public static void Add(IContextHolder holder) => Instances.Add(holder);

    /// <summary>Empties the list. The nodes keep their records.</summary>
    public static void Reset() => Instances.Clear();

    public static void LoadAllContext() => Instances.ForEach(holder => holder.LoadContext());

    /// <summary>The caller has to save the preferences afterwards.</summary>
    public static void SaveAllContext() => Instances.ForEach(holder => holder.SaveContext());
}
