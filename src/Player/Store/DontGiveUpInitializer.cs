namespace VovUzorudid.Store;

/// <summary>Decides above which level <see cref="DontGiveUp"/> is offered, and how long it pauses between offers.</summary>
public interface IDontGiveUpInitializer
{
    /// <summary>The offer is only made above this level.</summary>
    int UnlockLevelIndex { get; }

    int ExposeIntervalSecondsByPurchase { get; }

    int ExposeIntervalSecondsByClose { get; }
}

/// <inheritdoc/>
public sealed class DontGiveUpInitializer : IDontGiveUpInitializer
{
    public int UnlockLevelIndex => 0;

    public int ExposeIntervalSecondsByPurchase => 6 * 60 * 60;

    public int ExposeIntervalSecondsByClose => 15 * 60;
}
