namespace VelModule.TeamRef;

/// <summary>Callbacks to the game's user interface for the star rush.</summary>
public interface IStarRushDelegate
{
    /// <summary>Returns true until the player has seen the introduction to the star rush.</summary>
    bool NeedTutorial();

    void FinishTutorial();

    /// <summary>Sends an analytics event. Called by the user interface, not by <see cref="StarRushManager"/>.</summary>
    /// <param name="tableId">Id of the player's ranking table.</param>
    /// <param name="tier">Number of the level range that the players in this table belong to.</param>
    /// <param name="userCount">Number of players in this table.</param>
    /// <param name="ranking">The player's rank, from 1.</param>
    /// <param name="userLevel">The player's highest level.</param>
    /// <param name="playLevel">The level that was played.</param>
    /// <param name="earnStarCount">Stars earned in this level.</param>
    void WriteLog(string tableId, int tier, string userCount, int ranking, string eventType, int userLevel, int playLevel, int earnStarCount);
}
