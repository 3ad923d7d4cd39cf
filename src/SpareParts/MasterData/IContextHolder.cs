namespace Data;

/// <summary>Node of the master data with a record of the player's progress.</summary>
public interface IContextHolder
{
    /// <summary>Loads the record again. Returns false if the node has a key, but no record is stored under it yet.</summary>
    bool LoadContext();

    /// <summary>Stores the record if it has been loaded. Logs an error if the node has no key.</summary>
    void SaveContext();
}
