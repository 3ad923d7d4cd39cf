namespace VovUzorudid.Frostbell;

/// <summary>What became of the gifts that waited for the player.</summary>
public enum DefaultReceiveItemsResult
{
    Success,

    /// <summary>There were none.</summary>
    Empty,

    LoadItemFail,
    ReceiveItemFail,

    /// <summary>They wait until the next start.</summary>
    UserCancelled,
}
