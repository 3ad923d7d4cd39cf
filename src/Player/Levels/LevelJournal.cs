using VelModule.Postwing;

namespace Coppermere.Player;

/// <summary>Is notified when levels begin and end. The results are stored before a listener is called.</summary>
public interface ILevelListener : ISubjectEvent
{
    void OnLevelBegun(int level) { }

    /// <summary>Called when a level is won, lost or left. What the player has won is already stored.</summary>
    void OnLevelEnded(LevelResult result) { }

    /// <summary>Called when the final score of a won level is known.</summary>
    /// <param name="result">The updated result.</param>
    /// <param name="before">Number of stars when the level was won.</param>
    void OnFinalScoreSet(LevelResult result, int before) { }

    /// <summary>Called when a win from an earlier version of the game, or from support, has been stored.</summary>
    void OnLevelRestored(int level) { }
}

/// <summary>Stores the results of levels and notifies the listeners. No other class stores results.</summary>
public sealed class LevelJournal
{
    public static LevelJournal Current => GameLoop.Current.GetSingleton<LevelJournal>();

    /// <summary>Updates lives, events and the shop's offers. Called before all other listeners, because they may show these changes.</summary>
    internal static ILevelListener Booking
    {
        get => field ?? throw new InvalidOperationException("PlayerParts.Connect has to be called first.");
        set;
    }

    public bool IsInLevel => Level is not null;

    /// <summary>The level that is being played. Null if there is none.</summary>
    public int? Level { get; private set; }

    /// <summary>A level is being played. Items collected in it count for the day on which it began, even after midnight.</summary>
    public bool IsCounting { get; private set; }

    /// <summary>Notifies each <see cref="ILevelListener"/> that subscribes here.</summary>
    public SubjectManager Subject { get; } = new();

    public void Begin(int level)
    {
        Level = level;
        IsCounting = false; // events may start a new round when the level begins, but not during the level
        Notify(listener => listener.OnLevelBegun(level));
        IsCounting = true;
    }

    /// <summary>Called when all goals are met.</summary>
    /// <param name="stars">Number of stars that are already certain.</param>
    /// <param name="movesLeft">Number of unused moves.</param>
    public LevelResult Win(int level, int stars = 1, int movesLeft = 0)
    {
        var result = new LevelResult(level, GameEndReason.WIN)
        {
            MovesLeft = movesLeft,
            IsFirstWin = !PlayerInfo.HasCleared(level),
            IsFirstTry = PlayerInfo.IsFirstTry(level),
            Stars = stars,
            NewStars = StarCount.Raise(level, stars),
        };
        if (result.IsFirstTry) PlayerInfo.SetLevelFirstTryClear(level, true);
        PlayerInfo.Clear(level);
        FailCount.Reset(level);
        End(result);
        return result;
    }

    /// <summary>Called when the final score of a won level is known. It may bring more stars; the best result is kept.</summary>
    public void SetFinalScore(LevelResult result, int stars)
    {
        var before = result.Stars;
        (result.Stars, result.NewStars) = (Math.Max(before, stars), StarCount.Raise(result.Level, stars));
        PlayerInfo.Attempt(result.Level);
        Notify(listener => listener.OnFinalScoreSet(result, before));
        IsCounting = false;
    }

    public void Lose(int level, GameEndReason reason = GameEndReason.MOVE)
    {
        PlayerInfo.Attempt(level);
        FailCount.Add(level);
        if (!PlayerInfo.HasCleared(level)) BeforeClearFailCount.Add(level);
        IsCounting = false;
        End(new(level, reason));
    }

    /// <summary>Called when the board is closed. If the level wasn't won or lost before that, this counts as leaving it, which costs a life.</summary>
    public void Leave()
    {
        IsCounting = false;
        if (Level is { } level) End(new(level, GameEndReason.CANCEL));
    }

    /// <summary>Called when a level was opened but not played. Costs nothing.</summary>
    public void CancelLevel() => (Level, IsCounting) = (null, false);

    /// <summary>Stores a win from an earlier version of the game, or from support.</summary>
    public void Restore(int level, int stars)
    {
        PlayerInfo.Attempt(level);
        PlayerInfo.Clear(level);
        StarCount.Raise(level, stars);
        Notify(listener => listener.OnLevelRestored(level));
    }

    /// <summary>Used by support to move players forward to a level. Players who are further ahead stay where they are.</summary>
    public void ClearLevelUntil(int level)
    {
        for (var won = 1; won < level; won++) Restore(won, LevelResult.MaxStars);
        EpisodeClearManager.SkipChests();
    }

    private void End(LevelResult result)
    {
        Level = null;
        Debugger.Info($"Level {result.Level} has ended: {result.EndReason}");
        Notify(listener => listener.OnLevelEnded(result));
    }

    // If a listener fails, the others are still called.
    private void Notify(Action<ILevelListener> call)
    {
        foreach (var listener in Subject.GetSubject<ILevelListener>().Prepend(Booking).ToArray()) Guarded.Call(listener, call);
    }
}
