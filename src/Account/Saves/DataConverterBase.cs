namespace VovUzorudid.Mirrorleaf;

/// <summary>Turns one kind of what the player has into what is kept of it, and back.</summary>
public abstract class DataConverterBase
{
    /// <summary>The kind.</summary>
    public abstract string Key { get; }

    /// <summary>What the player has can be read now. As long as it can't, no server is asked.</summary>
    public virtual bool IsReadyToSync => true;

    /// <summary>The numbers of the parts that there are now; only -1 where there is always one.</summary>
    public virtual IEnumerable<int> GetAllClientDataIndices() => [-1];

    public abstract DataObjectBase LoadFromClient(int index);

    /// <summary>Throws a <see cref="FormatException"/> or a <see cref="System.Text.Json.JsonException"/> for a damaged one.</summary>
    public abstract DataObjectBase LoadFromJsonStr(string jsonStr, int index);

    /// <summary>Another game comes: of the present one nothing may be left.</summary>
    public virtual void ClearDataBeforeSaveToClient()
    {
    }

    public abstract void SaveToClient(DataObjectBase dataObject);
}
