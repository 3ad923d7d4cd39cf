namespace VovUzorudid.Store;

/// <summary>Actions for an item that does more than increase its count when the player gains it.</summary>
public sealed record GainEffect
{
    /// <summary>Called for rewards in minutes. If null, the wallet counts the minutes.</summary>
    public Action<int>? GiveMinutes { get; init; }

    /// <summary>Called for rewards in single items. If null, the wallet counts the items.</summary>
    public Action<int>? GiveItems { get; init; }

    /// <summary>Called each time the wallet gains the item.</summary>
    public Action<int>? Gained { get; init; }
}
