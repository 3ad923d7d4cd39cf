namespace VovUzorudid.Ump;

public enum UmpStatusType
{
    /// <summary>There is nobody who could ask.</summary>
    NoInstance = 0,

    ShowError = 4,

    /// <summary>Nothing has to be asked here.</summary>
    NotRequired = 5,

    /// <summary>The player has answered before.</summary>
    Obtained = 6,

    Agreed = 8,
    Rejected = 9,
}

/// <param name="Status">How asking ended.</param>
/// <param name="Message">For the log.</param>
public readonly record struct UmpResult(UmpStatusType Status, string Message = "");
