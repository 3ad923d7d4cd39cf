using Coppermere.Loop;

namespace Data;

/// <summary>All nodes of the master data with a record of the player's progress, in the order in which they were created.</summary>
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
