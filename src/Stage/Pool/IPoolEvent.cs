using VelModule.Postwing;

namespace VelModule.TWPool;

/// <summary>Hears what the pool does. Things are told by their names.</summary>
public interface IPoolEvent : ISubjectEvent
{
    void OnInstantiate(string itemName, InstantiateReason reason);

    void OnGetItem(string itemName);

    void OnAbandon(string itemName);

    /// <summary>All things are gone.</summary>
    void OnClearPool();
}

public enum InstantiateReason
{
    /// <summary>Nothing was left on the shelf.</summary>
    GetItem,

    /// <summary>Made ahead of need.</summary>
    WarmUp,
}
