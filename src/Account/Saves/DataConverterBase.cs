namespace VovUzorudid.Mirrorleaf;

/// <summary>Converts one kind of the player's data to its saved form and back.</summary>
public abstract class DataConverterBase
{
    public abstract string Key { get; }

    /// <summary>The data can be read now. Nothing is synced until all converters are ready.</summary>
    public virtual bool IsReadyToSync => true;

    /// <summary>Returns the indices of the parts into which this data is divided. Undivided data returns only -1.</summary>
    public virtual IEnumerable<int> GetAllClientDataIndices() => [-1];

    public abstract DataObjectBase LoadFromClient(int index);

    /// <summary>Reads a saved part. Throws a FormatException or a JsonException if it is damaged.</summary>
    public abstract DataObjectBase LoadFromJsonStr(string jsonStr, int index);

    /// <summary>Deletes the current data of this kind. Called before another game is loaded.</summary>
    public virtual void ClearDataBeforeSaveToClient()
    {
    }

    public abstract void SaveToClient(DataObjectBase dataObject);
}
