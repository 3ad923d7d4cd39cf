using Coppermere.Stage;

namespace VelModule.TWPool;

/// <summary>Old name of <see cref="Recycler"/>.</summary>
public class TWRecycler : Recycler;

/// <summary>Old name of <see cref="Pool"/>.</summary>
public static class TWPool
{
    public static bool Contains(string itemName) => Pool.Contains(itemName);

    public static void WarmUpItem(string itemName, int count) => Pool.WarmUpItem(itemName, count);

    public static Thing? GetItem(string itemName, Thing? parent = null) => Pool.GetItem(itemName, parent);

    public static T? GetItem<T>(string itemName, Thing? parent = null) where T : class => Pool.GetItem<T>(itemName, parent);

    public static List<Thing> GetUsingItems(string? itemName = null) => Pool.GetUsingItems(itemName);

    public static List<Thing> GetUsingItems<T>(string? itemName = null) where T : class => Pool.GetUsingItems<T>(itemName);

    public static void Abandon(Thing item) => Pool.Abandon(item);

    public static void Clear() => Pool.Clear();
}
