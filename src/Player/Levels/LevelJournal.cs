using VelModule.Postwing;

namespace Coppermere.Player;

/// <summary>Hears how levels go. What is told has been written down before.</summary>
public interface ILevelListener : ISubjectEvent
{
    void OnLevelBegun(int level) { }

    /// <summary>A level is won, lost or left. What a win has brought is the player's from here on, whatever happens.</summary>
    void OnLevelEnded(LevelResult result) { }

    /// <summary>The last points of a won level are counted.</summary>
    /// <param name="result">The level as it stands now.</param>
    /// <param name="before">The stars that it had when it was won.</param>
    void OnLevelRated(LevelResult result, int before) { }

    /// <summary>A level that was won elsewhere has come.</summary>
    void OnLevelRestored(int level) { }
}

/// <summary>The one place in which the ends of levels are written down, and from which all others hear of them.</summary>
public sealed class LevelJournal
{
    public static LevelJournal Current => GameLoop.Current.The<LevelJournal>();

    /// <summary>Hears before all others: they may show what it changes.</summary>
    internal static ILevelListener Booking
    {
        get => field ?? throw new InvalidOperationException("Nobody books what levels bring.");
        set;
    }

    /// <summary>A level is being played.</summary>
    public bool IsInLevel => Level is not null;

    /// <summary>The level that is being played.</summary>
    public int? Level { get; private set; }

    /// <summary>What is collected now belongs to the day on which the level began. That is so until a won level has its last points.</summary>
    public bool IsCounting { get; private set; }

    /// <summary>Tells an <see cref="ILevelListener"/>.</summary>
    public SubjectManager Subject { get; } = new();

    public void Begin(int level)
    {
        (Level, IsCounting) = (level, false); // a new day may still begin
        Tell(listener => listener.OnLevelBegun(level));
        IsCounting = true;
    }

    /// <summary>All goals are met.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="stars">The stars that are certain already.</param>
    /// <param name="movesLeft">The moves that weren't needed.</param>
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

    /// <summary>The last points of a won level are counted: it may have earned more stars. The best ones are kept.</summary>
    public void Rate(LevelResult result, int stars)
    {
        var before = result.Stars;
        (result.Stars, result.NewStars) = (Math.Max(before, stars), StarCount.Raise(result.Level, stars));
        PlayerInfo.Attempt(result.Level);
        Tell(listener => listener.OnLevelRated(result, before));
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

    /// <summary>The board is cleared away. Only who hasn't won or lost leaves a level, and that costs a life too.</summary>
    public void Leave()
    {
        IsCounting = false;
        if (Level is { } level) End(new(level, GameEndReason.CANCEL));
    }

    /// <summary>The level was opened, and not played: nothing is lost with it.</summary>
    public void TakeBack() => (Level, IsCounting) = (null, false);

    /// <summary>Writes down a win of which the game hears only now: from an earlier version, or by the player's support.</summary>
    public void Restore(int level, int stars)
    {
        PlayerInfo.Attempt(level);
        PlayerInfo.Clear(level);
        StarCount.Raise(level, stars);
        Tell(listener => listener.OnLevelRestored(level));
    }

    /// <summary>The player's support puts him before a level, or leaves him where he is if that is farther.</summary>
    public void ClearLevelUntil(int level)
    {
        for (var won = 1; won < level; won++) Restore(won, LevelResult.MostStars);
        EpisodeClearManager.LeaveChestsBehind();
    }

    private void End(LevelResult result)
    {
        Level = null;
        Debugger.Info($"Level {result.Level} has ended: {result.EndReason}");
        Tell(listener => listener.OnLevelEnded(result));
    }

    // One that fails keeps nobody else from hearing.
    private void Tell(Action<ILevelListener> call)
    {
        foreach (var listener in Subject.GetSubject<ILevelListener>().Prepend(Booking).ToArray()) Guarded.Call(listener, call);
    }
}
