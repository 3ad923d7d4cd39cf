namespace Coppermere.Player;

/// <summary>Takes the treasure hunt further with each won level, and keeps what the player hasn't seen of that.</summary>
public sealed class TreasureHuntNews : ILevelListener
{
    public static TreasureHuntNews Current => GameLoop.Current.The<TreasureHuntNews>();

    /// <summary>Null for no news.</summary>
    public TreasureHuntInfo? Info { get; private set; }

    /// <summary>As the player has last seen it.</summary>
    public TreasureHuntState KnownState => Info?.Previous ?? TreasureHuntManager.State;

    public void SetSeen() => Info = null;

    void ILevelListener.OnLevelWon(int level, bool isFirstWin)
    {
        if (isFirstWin) Info = TreasureHuntManager.CheckState(level + 1);
    }
}
