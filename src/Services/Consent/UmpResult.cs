namespace VovUzorudid.Ump;

public enum UmpStatusType
{
    /// <summary>The game has no consent form to show.</summary>
    NoInstance = 0,

    /// <summary>The form hasn't finished loading.</summary>
    BeforeLoad = 1,

    /// <summary>The form could not find out whether consent is required.</summary>
    UpdateError = 2,

    /// <summary>The form could not be loaded.</summary>
    LoadError = 3,

    /// <summary>The form could not be displayed.</summary>
    ShowError = 4,

    /// <summary>The law of the player's country doesn't require consent.</summary>
    NotRequired = 5,

    /// <summary>The player has already answered.</summary>
    Obtained = 6,

    Agreed = 8,
    Rejected = 9,
}

/// <param name="Message">Error message, only for the log.</param>
public readonly record struct UmpResult(UmpStatusType Status, string Message = "");
