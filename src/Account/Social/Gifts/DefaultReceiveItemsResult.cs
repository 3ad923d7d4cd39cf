namespace VovUzorudid.Frostbell;

/// <summary>Result of offering the player the waiting gifts.</summary>
public enum DefaultReceiveItemsResult
{
    Success,

    /// <summary>No gifts are waiting.</summary>
    Empty,

    LoadItemFail,
    ReceiveItemFail,

    /// <summary>The gifts are offered again at the next start.</summary>
    UserCancelled,
}
