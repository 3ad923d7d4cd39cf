namespace VovUzorudid.Store;

/// <summary>Decides which levels start the offer of <see cref="LevelClearBundle"/>, and how long the offer lasts.</summary>
public interface ILevelClearBundleInitializer
{
    /// <summary>Duration of the offer.</summary>
    int GetLimitSeconds { get; }

    bool IsTargetLevel(int level);
}

/// <inheritdoc/>
public sealed class LevelClearBundleInitializer : ILevelClearBundleInitializer
{
    private const int FirstLevel = 150;
    private const int BetweenLevels = 50;

    public int GetLimitSeconds => 3 * 60 * 60;

    public bool IsTargetLevel(int level) => level >= FirstLevel && level % BetweenLevels == 0;
}
