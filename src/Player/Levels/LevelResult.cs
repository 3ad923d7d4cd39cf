namespace Coppermere.Player;

public sealed record LevelResult(int Level, GameEndReason EndReason)
{
    public const int MaxStars = 3;

    public bool IsWin => EndReason == GameEndReason.WIN;

    /// <summary>Number of unused moves, before bonus time turns them into points.</summary>
    public int MovesLeft { get; init; }

    public bool IsFirstWin { get; init; }

    /// <summary>The level had never been won or lost before.</summary>
    public bool IsFirstTry { get; init; }

    /// <summary>Number of stars in this attempt. Bonus time may bring more.</summary>
    public int Stars { get; internal set; }

    /// <summary>Stars that the last change of this result (the win or the final score) has added to the player's best result.</summary>
    public int NewStars { get; internal set; }

    /// <summary>Null unless the player has won a new level and unlocked the piggy bank.</summary>
    public PiggyBankGain? PiggyBankGain { get; internal set; }

    /// <summary>Contents of the chest that this win has brought, which the player already has. Null if there was no chest.</summary>
    public EpisodeClearReward? Chest { get; internal set; }

    /// <summary>ID of the bundle that the shop offers because of this win.</summary>
    public string? Offer { get; internal set; }
}

/// <summary>Coins that a won level has added to the piggy bank.</summary>
/// <param name="Before">Coins in the bank before the win.</param>
/// <param name="Count">Coins that the level is worth, even if the full bank hasn't taken any.</param>
public sealed record PiggyBankGain(int Before, int Count, bool WasFull);
