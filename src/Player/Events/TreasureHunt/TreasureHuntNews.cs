namespace Coppermere.Player;

/// <summary>Keeps the latest change in the treasure hunt until the player has seen it.</summary>
public sealed class TreasureHuntNews
{
    public static TreasureHuntNews Current => GameLoop.Current.GetSingleton<TreasureHuntNews>();

    /// <summary>The latest change. Null if the player has already seen it.</summary>
    public TreasureHuntInfo? Info { get; private set; }

    /// <summary>The state that the player has last seen.</summary>
    public TreasureHuntState KnownState => Info?.Previous ?? TreasureHuntManager.State;

    public void SetSeen() => Info = null;

    /// <summary>Called when the player reaches a level for the first time.</summary>
    public void OnLevelReached(int level) => Info = TreasureHuntManager.CheckState(level);
}
