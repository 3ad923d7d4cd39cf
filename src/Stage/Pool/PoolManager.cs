using System.Diagnostics;
using System.Text.Json;
using Coppermere.Content;
using Coppermere.Stage;
using VelModule.ConfigurationSystem;
using VelModule.Postwing;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.TWPool;

/// <summary>
/// Lends things (such as views and effects) by the name of their template, and takes them back. Returned things are reused from the next frame on, so that
/// code that still works with them doesn't disturb their next user.
/// </summary>
public sealed class PoolManager : SingletonComponent<PoolManager>
{
    private const int WarmUpMilliseconds = 34; // time per frame for creating items in advance

    private static readonly Shipped<PoolSetting> Setting = new(
        PoolSetting.AssetName, text => JsonSerializer.Deserialize<PoolSetting>(text, JsonSerializerOptions.Web), () => new())
    {
        IsOptional = true,
    };

    private readonly Dictionary<string, ItemPool> _pools = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _missing = []; // names without a template; each is logged only once
    private readonly Queue<(Recycler Item, int Frame)> _abandoned = new();
    private readonly Thing _shelf = new("Shelf") { Active = false };

    public static PoolSetting PoolSetting => Setting.Value;

    /// <summary>Manages the listeners, which implement <see cref="IPoolEvent"/>.</summary>
    public SubjectManager SubjectManager { get; } = new();

    /// <summary>Records how many items are used; null unless the settings ask for it.</summary>
    public IPoolRecorder? Recorder { get; private set; }

    /// <summary>With DontClear, <see cref="ClearPool"/> and <see cref="Clear"/> do nothing unless they are called with "force".</summary>
    public Pool.ClearFlag ClearFlag { get; set; }

    private IEnumerable<IPoolEvent> Listeners => SubjectManager.GetSubject<IPoolEvent>();

    protected override void Init()
    {
        Thing.Add(_shelf);
        foreach (var template in PoolSetting.Templates) FindPool(template);
        if (Configuration.Current.Get(Pool.RecordModeToDeviceKey, false)) ApplyRecordMode();
    }

    /// <summary>Starts to record how many items are used.</summary>
    public void ApplyRecordMode()
    {
        IPoolEvent recorder = Configuration.Current.Get(Pool.RecordSimpleModeKey, false) ? new PoolSimpleRecorder() : new PoolRecorder();
        SubjectManager.SubscribeSubjects(recorder);
        Recorder = (IPoolRecorder)recorder;
    }

    protected override void OnUpdate()
    {
        while (_abandoned.TryPeek(out var next) && next.Frame < Clock.Frame)
        {
            _abandoned.Dequeue();
            if (!next.Item.Exists()) Debugger.Warning("There is a null in prepareQueue ! Please check the life cycle of Pool !");
            else if (next.Item.State == RECYCLE_STATE.ABANDONED) PutOnShelf(next.Item); // AbandonImmediate may have freed the item earlier
        }
    }

    public bool Contains(string itemName) => _pools.ContainsKey(itemName);

    /// <summary>Registers a template under an additional name. Returns false if the name is taken.</summary>
    public bool RegisterPool(string poolName, Template template)
    {
        if (_pools.TryAdd(poolName, new(poolName, template))) return true;
        Trace($"The object {poolName} is Already registered.");
        return false;
    }

    public bool UnregisterPool(string poolName)
    {
        if (!_pools.Remove(poolName, out var pool))
        {
            Trace($"The object {poolName} is Already unregistered.");
            return false;
        }

        pool.DestroyAll();
        return true;
    }

    /// <summary>Takes a free thing from the pool, or creates one. Returns null if there is no template with this name.</summary>
    /// <param name="itemName">Name of a template or of a registered pool.</param>
    /// <param name="parent">New parent; the active scene if null. The thing keeps its place in the world.</param>
    public Recycler? GetItem(string itemName, Thing? parent)
    {
        if (FindPool(itemName) is not { } pool) return null;

        parent ??= World.Scenes.Active.Root;
        var item = pool.FindPrepared();
        if (item is null) item = Make(pool, parent, InstantiateReason.GetItem);
        else item.Thing.MoveTo(parent, keepPlace: true);
        item.State = RECYCLE_STATE.OCCUPIED;
        item.Reset();
        foreach (var listener in Listeners) listener.OnGetItem(NameOf(item));
        return item;
    }

    public void Abandon(Recycler item)
    {
        if (IsReturned(item)) return;
        item.State = RECYCLE_STATE.ABANDONED;
        item.Release();
        _abandoned.Enqueue((item, Clock.Frame));
        NotifyAbandoned(item);
    }

    /// <summary>Returns a thing to the pool, ready to be reused in the same frame.</summary>
    public void AbandonImmediate(Recycler item)
    {
        if (item.State != RECYCLE_STATE.ABANDONED)
        {
            if (IsReturned(item)) return;
            item.Release();
            NotifyAbandoned(item);
        }

        PutOnShelf(item);
    }

    public int GetPreparedItemCount(string itemName) => _pools.GetValueOrDefault(itemName)?.PreparedCount ?? 0;

    /// <param name="itemName">Null for all names.</param>
    public List<Thing> GetUsingItems(string? itemName)
    {
        var lent = new List<Thing>();
        foreach (var (name, pool) in _pools)
        {
            if (itemName is not null && !name.Equals(itemName, StringComparison.OrdinalIgnoreCase)) continue;
            foreach (var item in pool.Items)
                if (!item.IsPrepared) lent.Add(item.Thing);
        }
        return lent;
    }

    /// <summary>Creates items until the pool has this many, including those in use.</summary>
    public void WarmUpItem(string itemName, int count)
    {
        if (FindPool(itemName) is not { } pool) return;
        while (pool.Items.Length < count) Make(pool, _shelf, InstantiateReason.WarmUp).Release();
    }

    /// <summary>Same as <see cref="WarmUpItem"/>. The task is already completed, because templates need no loading.</summary>
    public Task WarmUpItemAsync(string itemName, int count)
    {
        WarmUpItem(itemName, count);
        return Task.CompletedTask;
    }

    /// <summary>Creates the listed numbers of items in advance, spread over as many frames as needed.</summary>
    public async Task WarmUpByRecordAsync(IReadOnlyList<WarmUpInfo> infos, IProgress<(int Done, int Total)>? progress)
    {
        var (done, total) = (0, infos.Sum(info => info.Count));
        progress?.Report((done, total));
        var started = Stopwatch.GetTimestamp();
        foreach (var info in infos)
        {
            for (var i = 0; i < info.Count; i++)
            {
                if (FindPool(info.ItemName) is { } pool) Make(pool, _shelf, InstantiateReason.WarmUp).Release();
                progress?.Report((++done, total));
                if (Stopwatch.GetElapsedTime(started).TotalMilliseconds < WarmUpMilliseconds) continue;
                await Wait.NextFrame();
                started = Stopwatch.GetTimestamp();
            }
        }
    }

    /// <summary>Destroys all free items.</summary>
    public void ClearPrepared()
    {
        foreach (var pool in _pools.Values) pool.DestroyPrepared();
    }

    /// <summary>Destroys all items, including those in use, but keeps the pools.</summary>
    public void ClearPool(bool force = false)
    {
        if (ClearFlag == Pool.ClearFlag.DontClear && !force) return;
        foreach (var pool in _pools.Values) pool.DestroyAll();
        foreach (var listener in Listeners) listener.OnClearPool();
    }

    public void Clear(bool force = false)
    {
        if (ClearFlag == Pool.ClearFlag.DontClear && !force) return;
        ClearPool(force);
        _pools.Clear();
    }

    private ItemPool? FindPool(string itemName)
    {
        if (_pools.TryGetValue(itemName, out var pool)) return pool;
        var fromTemplatePath = PoolSetting.TemplatePath is { Length: > 0 } path ? World.Templates.Find($"{path}/{itemName}") : null;
        if ((fromTemplatePath ?? World.Templates.Find(itemName)) is not { } template)
        {
            if (_missing.Add(itemName)) Debugger.Assert(false, $"Can't find item - {itemName}");
            return null;
        }
        return _pools[itemName] = new(itemName, template);
    }

    private Recycler Make(ItemPool pool, Thing parent, InstantiateReason reason)
    {
        var item = pool.Make(parent);
        if (Debugger.EnableLocalLog) Debugger.Debug($"GetObject:Instantiate: {item.Thing.Name}, {pool.Items.Length - 1}");
        foreach (var listener in Listeners) listener.OnInstantiate(pool.Name, reason);
        return item;
    }

    private static void Trace(string line)
    {
        if (Debugger.EnableLocalLog) Debugger.Verbose(line);
    }

    private void NotifyAbandoned(Recycler item)
    {
        foreach (var listener in Listeners) listener.OnAbandon(NameOf(item));
    }

    // The name used to request the item; if its pool no longer exists, the thing's own name.
    private static string NameOf(Recycler item) => item.OwnerPool?.Name ?? item.Thing.Name;

    // Whether the item is already back in the pool. Returning it again would take it away from its next user.
    private bool IsReturned(Recycler item) =>
        item.State == RECYCLE_STATE.ABANDONED || item.IsPrepared && item.Thing.Parent == _shelf;

    private void PutOnShelf(Recycler item)
    {
        item.State = RECYCLE_STATE.PREPARED;
        item.OwnerPool?.MarkFree(item); // OwnerPool is null if no pool created the item
        item.Thing.MoveTo(_shelf, keepPlace: true);
    }
}
