namespace VovUzorudid.Store;

/// <summary>How players get an article.</summary>
public enum ItemType
{
    /// <summary>For money.</summary>
    Cash2Item = 0,

    /// <summary>For an action, such as watching a video.</summary>
    Action2Item = 1,
}
