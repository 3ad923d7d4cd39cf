using Coppermere.Stage;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.TWPool;

/// <summary>Reuses things by name: views, effects, rows of a list. Return things that are no longer shown, and keep no reference to them.</summary>
public static class Pool
{
    /// <summary>Key of the setting that switches on the recording of how many items are used.</summary>
    public const string RecordModeToDeviceKey = "TWPoolRecordModeToDevice";

    /// <summary>Key of the setting that limits the recording to the lowest and the highest number of used items.</summary>
    public const string RecordSimpleModeKey = "TWPoolRecordSimpleMode";

    public enum ClearFlag { None, DontClear }

    /// <inheritdoc cref="PoolManager.ClearFlag"/>
    public static ClearFlag Clearing
    {
        get => Manager.ClearFlag;
        set => Manager.ClearFlag = value;
    }

    private static PoolManager Manager => PoolManager.Instance;

    /// <inheritdoc cref="PoolManager.GetItem"/>
    public static Thing? GetItem(string itemName, Thing? parent = null) => Manager.GetItem(itemName, parent)?.Thing;

    /// <inheritdoc cref="PoolManager.GetItem"/>
    public static T? GetItem<T>(string itemName, Thing? parent = null) where T : class
    {
        var item = Manager.GetItem(itemName, parent);
        return item as T ?? item?.Thing.Find<T>();
    }

    /// <summary>Same as <see cref="GetItem"/>. The task is already completed, because templates need no loading.</summary>
    public static Task<Thing?> GetItemAsync(string itemName, Thing? parent = null) => Task.FromResult(GetItem(itemName, parent));

    /// <inheritdoc cref="GetItemAsync"/>
    public static Task<T?> GetItemAsync<T>(string itemName, Thing? parent = null) where T : class => Task.FromResult(GetItem<T>(itemName, parent));

    /// <summary>Returns a thing to the pool. It is hidden at once and can be reused from the next frame on.</summary>
    public static void Abandon(Thing item)
    {
        if (RecyclerOf(item) is { } recycler) Manager.Abandon(recycler);
    }

    /// <inheritdoc cref="PoolManager.AbandonImmediate"/>
    public static void AbandonImmediate(Thing item)
    {
        if (RecyclerOf(item) is { } recycler) Manager.AbandonImmediate(recycler);
    }

    public static bool IsOccupied(Thing item) => RecyclerOf(item) is { State: RECYCLE_STATE.OCCUPIED };

    public static bool Contains(string itemName) => Manager.Contains(itemName);

    /// <inheritdoc cref="PoolManager.RegisterPool"/>
    public static bool RegisterPool(string poolName, Template template) => Manager.RegisterPool(poolName, template);

    /// <summary>Removes a pool and destroys all its items.</summary>
    public static bool UnregisterPool(string poolName) => Manager.UnregisterPool(poolName);

    /// <inheritdoc cref="PoolManager.GetUsingItems"/>
    public static List<Thing> GetUsingItems(string? itemName = null) => Manager.GetUsingItems(itemName);

    /// <summary>Returns only things with a trait of type T.</summary>
    /// <inheritdoc cref="PoolManager.GetUsingItems"/>
    public static List<Thing> GetUsingItems<T>(string? itemName = null) where T : class =>
        GetUsingItems(itemName).FindAll(thing => thing.Find<T>() is not null);

    public static IPoolRecorder? GetRecorder() => Manager.Recorder;

    public static int GetPreparedItemCount(string itemName) => Manager.GetPreparedItemCount(itemName);

    /// <inheritdoc cref="PoolManager.WarmUpItem"/>
    public static void WarmUpItem(string itemName, int count) => Manager.WarmUpItem(itemName, count);

    public static IReadOnlyList<WarmUpInfo> GetWarmUpInfosFromSetting() => PoolManager.PoolSetting.WarmUpInfos;

    /// <summary>Does nothing: the settings that ship with the game are changed in its source files.</summary>
    public static void SetWarmUpInfosEditorOnly(IReadOnlyList<WarmUpInfo> infos) { }

    public static Task WarmUpByRecordAsync(IReadOnlyList<WarmUpInfo> infos, IProgress<(int Done, int Total)>? progress = null) =>
        Manager.WarmUpByRecordAsync(infos, progress);

    public static void ClearPrepared() => Manager.ClearPrepared();

    /// <inheritdoc cref="PoolManager.ClearPool"/>
    public static void ClearPool(bool force = false) => Manager.ClearPool(force);

    /// <summary>Destroys all items, including those in use, and removes the pools. If <see cref="Clearing"/> is DontClear, this needs "force".</summary>
    public static void Clear(bool force = false) => Manager.Clear(force);

    private static Recycler? RecyclerOf(Thing item)
    {
        if (item.Find<Recycler>() is { } recycler) return recycler;
        Debugger.Assert(false, $"{item.Name} is not 'TWRecycler' item");
        return null;
    }
}
