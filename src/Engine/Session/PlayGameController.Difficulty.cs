namespace Dovudaz;

// How hard the level is played, and how hard it was.
public partial class PlayGameController
{
    private NarrownessCalculator? _narrowness;

    /// <summary>How often in a row the player has lost the level.</summary>
    public int FailCount { get; private set; }

    /// <summary>Only the game asks for it, the engine doesn't.</summary>
    public int WinStreakCount { get; private set; }

    public bool NeedCalculateDynamicDifficulty { get; private set; }

    /// <summary>Chooses the difficulty when the level loads: easy after many fails in a row.</summary>
    public void CalculateDynamicDifficulty(int failCount, int winStreakCount = 0)
    {
        (FailCount, WinStreakCount) = (failCount, winStreakCount);
        NeedCalculateDynamicDifficulty = true;
    }

    /// <summary>Before anything of the level is in play. Whoever has set a difficulty and didn't ask for one keeps his.</summary>
    protected virtual void CalculateDynamicDifficultyInternal()
    {
        if (NeedCalculateDynamicDifficulty)
            CurrentDynamicDifficulty = FailCount >= CurrentConfiguration.MaximumFailCount ? DynamicDifficulty.EASY : DynamicDifficulty.NORMAL;
        GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.ResetProbabilities(CurrentDynamicDifficulty);
    }

    /// <summary>How often the level's maker expects players to lose it.</summary>
    /// <exception cref="InvalidOperationException">The game has no such setting.</exception>
    public float GetExpectedFailCount() => GetGlobalSetting<DifficultyGlobalSetting>(GlobalSettingIndex.DIFFICULTY)?.ExpectedFailCount
        ?? throw new InvalidOperationException("Need DifficultyGlobalSetting");

    /// <summary>How narrowly the level was won or lost, from 0 to 1; 0 before one is loaded.</summary>
    public float ComputeNarrowness(bool isWin, int remainMove) => _narrowness?.CalculateNarrowness(isWin, remainMove) ?? 0;

    public int GetTotalRemainMissionCount() => Missions.Sum(mission => mission?.GetRemainCount(this) ?? 0);

    public int GetTotalInitialMissionCount() => Missions.Sum(mission => mission?.InitialGoalCount ?? 0);
}
