using VelModule.Postwing;

namespace VelModule.TWPool;

/// <summary>Listener for events of the object pool. Items are identified by the name of their pool, which is usually that of the template.</summary>
public interface IPoolEvent : ISubjectEvent
{
    void OnInstantiate(string itemName, InstantiateReason reason);

    void OnGetItem(string itemName);

    void OnAbandon(string itemName);

    /// <summary>Called after the pool has destroyed all its objects.</summary>
    void OnClearPool();
}

public enum InstantiateReason
{
    /// <summary>The pool had no free item left.</summary>
    GetItem,

    /// <summary>The item was created in advance.</summary>
    WarmUp,
}
