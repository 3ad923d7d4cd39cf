namespace Data;

/// <summary>Data that doesn't belong to a single theme.</summary>
public sealed class GameData() : ContextHolder<GameData.Record>(nameof(GameData))
{
    /// <summary>What the player has done, seen and unlocked.</summary>
    public sealed class Record
    {
        public bool Rated { get; set; }
        public bool Liked { get; set; }
        public int BestCombo { get; set; }
        public int TotalClearedLevelCount { get; set; }
        public int ADFreeDailyExposeCount { get; set; }
        public int ADFreeTotalExposeCount { get; set; }
        public int StraightWinCount { get; set; }
        public bool ExtraMoveUnlocked { get; set; }
        public bool RainbowUnlocked { get; set; }
        public bool BombPieceUnlocked { get; set; }
        public bool HammerUnlocked { get; set; }
        public bool HoneyBrushUnlocked { get; set; }
        public bool HoneyStickUnlocked { get; set; }
        public bool MagicWandUnlocked { get; set; }
        public bool ChangePieceUnlocked { get; set; }
        public bool MysticPowderUnlocked { get; set; }
        public int FanLetterExposeCount { get; set; }
        public bool SentFanLetter { get; set; }
        public int RainbowPieceCount { get; set; }
        public int BombPieceCount { get; set; }
        public int BestScore { get; set; }
        public int CollectedFruitsCount { get; set; }
        public bool SentFeedbackByRatePopup { get; set; }
        public int RecentPlayedLevel { get; set; }
        public bool MoveUnlocked { get; set; }
        public bool HMissileUnlocked { get; set; }
        public bool VMissileUnlocked { get; set; }
        public bool BombUnlocked { get; set; }
        public bool SwapUnlocked { get; set; }
        public bool TimeUnlocked { get; set; }
        public bool LinerUnlocked { get; set; }
        public bool CrossUnlocked { get; set; }
    }
}
