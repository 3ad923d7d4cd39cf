namespace VovUzorudid.Ump;

public enum UmpStatusType
{
    /// <summary>There is nobody who could ask.</summary>
    NoInstance = 0,

    /// <summary>The form doesn't know yet whether it has to ask.</summary>
    BeforeLoad = 1,

    /// <summary>It can't find that out.</summary>
    UpdateError = 2,

    /// <summary>It can't be shown, because it isn't there. So for the next, whatever the reason.</summary>
    LoadError = 3,

    ShowError = 4,

    /// <summary>Nothing has to be asked here.</summary>
    NotRequired = 5,

    /// <summary>The player has answered before.</summary>
    Obtained = 6,

    Agreed = 8,
    Rejected = 9,
}

/// <param name="Status">How asking ended.</param>
/// <param name="Message">Only the log shows it.</param>
public readonly record struct UmpResult(UmpStatusType Status, string Message = "");
