using VelModule.Core;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>Node of the master data with a record of the player's progress. The record is stored in the preferences under the node's key.</summary>
/// <typeparam name="T">Type of the record. A new record stands for a player without progress.</typeparam>
public abstract class ContextHolder<T> : DataNode, IContextHolder where T : class, new()
{
    private T? _context;

    protected ContextHolder(string type) : base(type) => ContextPool.Add(this);

    /// <summary>Loaded on first access. Changes are lost unless the record is saved.</summary>
    public T Context
    {
        get
        {
            if (_context is null) LoadContext();
            return _context!;
        }
        set => _context = value;
    }

    public string? GetKey() => Get<string>("key");

    public bool LoadContext()
    {
        var fresh = _context = new();
        if (GetKey() is not { Length: > 0 } key)
        {
            Debugger.Warning($"ContextHolder key is null for Type : {typeof(T).FullName}");
            return true;
        }
        _context = new JsonPreferences<T>(key).Get(fresh);
        return _context != fresh;
    }

    public void SaveContext()
    {
        if (_context is null) return;
        if (GetKey() is { Length: > 0 } key) new JsonPreferences<T>(key).Set(_context);
        else Debugger.Error($"The record of a {TypeName} without a key can't be stored.");
    }
}
