namespace Coppermere.Player;

/// <summary>How a level has ended for the player, and what that has brought him.</summary>
/// <param name="Level">Its number.</param>
/// <param name="EndReason">What ended it.</param>
public sealed record LevelResult(int Level, GameEndReason EndReason)
{
    public const int MostStars = 3;

    public bool IsWin => EndReason == GameEndReason.WIN;

    /// <summary>Counted before bonus time turns them into points.</summary>
    public int MovesLeft { get; init; }

    /// <summary>It had never been won before.</summary>
    public bool IsFirstWin { get; init; }

    /// <summary>It had never been played before.</summary>
    public bool IsFirstTry { get; init; }

    /// <summary>The stars of this game. Bonus time may bring more.</summary>
    public int Stars { get; internal set; }

    /// <summary>The stars that the player had never won there before they were booked last.</summary>
    public int NewStars { get; internal set; }

    /// <summary>What it has put into the piggy bank. Null when it brought nothing.</summary>
    public PiggyBankGain? PiggyBankGain { get; internal set; }

    /// <summary>The chest that stood at the end of its episode.</summary>
    public EpisodeClearReward? Chest { get; internal set; }

    /// <summary>The bundle that it brings into the store.</summary>
    public string? Offer { get; internal set; }
}

/// <summary>What a won level has brought to the piggy bank.</summary>
/// <param name="Before">The coins that it held.</param>
/// <param name="Count">The level was worth so many, though a full bank takes none.</param>
/// <param name="WasFull">Before.</param>
public sealed record PiggyBankGain(int Before, int Count, bool WasFull);
