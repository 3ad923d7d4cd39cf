namespace VelModule.TeamRef;

/// <summary>Whoever shows the player how he stands in the star rush.</summary>
public interface IStarRushDelegate
{
    /// <summary>The player hasn't been shown yet what a star rush is.</summary>
    bool NeedTutorial();

    void FinishTutorial();

    /// <summary>Tells the makers what has happened to the player there. Screens call it; the client itself has nothing to tell.</summary>
    /// <param name="tableId">The player's table.</param>
    /// <param name="tier">That of the table.</param>
    /// <param name="userCount">How many compete there.</param>
    /// <param name="ranking">The player's place, from 1.</param>
    /// <param name="eventType">What has happened.</param>
    /// <param name="userLevel">How far the player has come.</param>
    /// <param name="playLevel">The level that he has played.</param>
    /// <param name="earnStarCount">The stars that it has brought.</param>
    void WriteLog(string tableId, int tier, string userCount, int ranking, string eventType, int userLevel, int playLevel, int earnStarCount);
}
