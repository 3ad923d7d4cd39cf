namespace Coppermere.Player;

/// <summary>Keeps what a won level has changed in the treasure hunt until the player has seen it.</summary>
public sealed class TreasureHuntNews
{
    public static TreasureHuntNews Current => GameLoop.Current.The<TreasureHuntNews>();

    /// <summary>Null for no news.</summary>
    public TreasureHuntInfo? Info { get; private set; }

    /// <summary>What the player has last seen.</summary>
    public TreasureHuntState KnownState => Info?.Previous ?? TreasureHuntManager.State;

    public void SetSeen() => Info = null;

    /// <summary>The player has come to a level for the first time.</summary>
    public void Look(int level) => Info = TreasureHuntManager.CheckState(level);
}
