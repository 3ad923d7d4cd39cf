namespace VovUzorudid.Store;

/// <summary>How one comes by an article.</summary>
public enum ItemType
{
    /// <summary>One pays for it.</summary>
    Cash2Item = 0,

    /// <summary>One does something for it, such as watching a film.</summary>
    Action2Item = 1,
}
