namespace VovUzorudid.Frostbell;

/// <summary>Result of offering the player the waiting gifts.</summary>
public enum DefaultReceiveItemsResult
{
    Success,

    Empty,

    LoadItemFail,
    ReceiveItemFail,

    /// <summary>The gifts are offered again at the next start.</summary>
    UserCancelled,
}
