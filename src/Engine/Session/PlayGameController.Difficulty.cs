namespace Dovudaz;

// Difficulty of the level, and how close the result was.
public partial class PlayGameController
{
    private NarrownessCalculator? _narrowness;

    /// <summary>Number of times in a row the player has lost the level.</summary>
    public int FailCount { get; private set; }

    /// <summary>Not used by the engine, only by the game.</summary>
    public int WinStreakCount { get; private set; }

    public bool NeedCalculateDynamicDifficulty { get; private set; }

    /// <summary>Requests a difficulty that depends on the player's results: easy after many losses in a row. Applied when the level loads.</summary>
    public void CalculateDynamicDifficulty(int failCount, int winStreakCount = 0)
    {
        (FailCount, WinStreakCount) = (failCount, winStreakCount);
        NeedCalculateDynamicDifficulty = true;
    }

    /// <summary>If requested, sets the difficulty to easy after many losses in a row, otherwise to normal. Without a request, it stays as it is.</summary>
    protected virtual void CalculateDynamicDifficultyInternal()
    {
        if (NeedCalculateDynamicDifficulty)
            CurrentDynamicDifficulty = FailCount >= CurrentConfiguration.MaximumFailCount ? DynamicDifficulty.EASY : DynamicDifficulty.NORMAL;
        GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.ResetProbabilities(CurrentDynamicDifficulty);
    }

    /// <summary>How often the level designer expects players to lose the level.</summary>
    /// <exception cref="InvalidOperationException">The game has no such setting.</exception>
    public float GetExpectedFailCount() => GetGlobalSetting<DifficultyGlobalSetting>(GlobalSettingIndex.DIFFICULTY)?.ExpectedFailCount
        ?? throw new InvalidOperationException("Need DifficultyGlobalSetting");

    /// <summary>How close the win or loss was, from 0 to 1 (very close). Returns 0 before a level is loaded.</summary>
    public float ComputeNarrowness(bool isWin, int remainMove) => _narrowness?.CalculateNarrowness(isWin, remainMove) ?? 0;

    public int GetTotalRemainMissionCount() => Missions.Sum(mission => mission?.GetRemainCount(this) ?? 0);

    public int GetTotalInitialMissionCount() => Missions.Sum(mission => mission?.InitialGoalCount ?? 0);
}
