namespace Data;

/// <summary>Has a record of the player.</summary>
public interface IContextHolder
{
    /// <summary>Reads it anew. False if none is stored yet.</summary>
    bool LoadContext();

    /// <summary>Stores it, if anybody has asked for it. Without a key it has no place.</summary>
    void SaveContext();
}
