namespace VovUzorudid.Store;

/// <summary>What gaining a thing does, where it isn't only counted.</summary>
public sealed record GainEffect
{
    /// <summary>What a reward of so many minutes does. Null: they are counted like everything else.</summary>
    public Action<int>? GiveMinutes { get; init; }

    /// <summary>Where single ones go that are a reward. Null: into the wallet.</summary>
    public Action<int>? GiveSingly { get; init; }

    /// <summary>What happens whenever the wallet gains so many. Null: nothing.</summary>
    public Action<int>? Gained { get; init; }
}
