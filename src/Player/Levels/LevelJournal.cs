using HeartSystem;
using VelModule.Postwing;

namespace Coppermere.Player;

/// <summary>Hears how levels go. What is won or lost has been written down before.</summary>
public interface ILevelListener : ISubjectEvent
{
    void OnLevelBegun(int level) { }

    /// <param name="level">Its number.</param>
    /// <param name="isFirstWin">It had never been won before.</param>
    void OnLevelWon(int level, bool isFirstWin) { }

    /// <summary>The stars of a level are counted.</summary>
    void OnLevelRated(int level) { }

    void OnLevelLost(int level) { }

    /// <summary>The player went away before the end.</summary>
    void OnLevelLeft(int level) { }
}

/// <summary>The one place in which the ends of levels are written down, and from which all others hear of them.</summary>
public sealed class LevelJournal
{
    // First the events that go by whole levels: others may show what these change.
    public LevelJournal()
    {
        Subject.SubscribeSubjects(new WinStreakListener());
        Subject.SubscribeSubjects(TreasureHuntNews.Current);
    }

    public static LevelJournal Current => GameLoop.Current.The<LevelJournal>();

    /// <summary>A level is being played.</summary>
    public bool IsInLevel => Level is not null;

    /// <summary>That is being played.</summary>
    public int? Level { get; private set; }

    /// <summary>Tells an <see cref="ILevelListener"/>.</summary>
    public SubjectManager Subject { get; } = new();

    public void Begin(int level)
    {
        Level = level;
        Tell(listener => listener.OnLevelBegun(level));
    }

    public void Win(int level)
    {
        Level = null;
        var isFirstWin = !PlayerInfo.HasCleared(level);
        Debugger.Info($"Level {level} is won.");
        if (PlayerInfo.HighestAttemptedLevelIndex < level) PlayerInfo.SetLevelFirstTryClear(level);
        PlayerInfo.Clear(level);
        FailCount.Reset(level);
        Tell(listener => listener.OnLevelWon(level, isFirstWin));
    }

    public void Lose(int level)
    {
        Level = null;
        PlayerInfo.Attempt(level);
        FailCount.Add(level);
        if (!PlayerInfo.HasCleared(level)) BeforeClearFailCount.Add(level);
        PayHeart("play");
        Tell(listener => listener.OnLevelLost(level));
    }

    /// <summary>The last points of a won level are counted. The best stars are kept. Tells how many they are more than before.</summary>
    public static int Rate(int level, int stars)
    {
        PlayerInfo.Attempt(level);
        var newStars = Math.Max(0, stars - StarCount.Get(level));
        if (newStars > 0) StarCount.Set(level, stars);
        Current.Tell(listener => listener.OnLevelRated(level));
        return newStars;
    }

    /// <summary>The board is cleared away. Only who hasn't won or lost leaves a level, and that costs a life too.</summary>
    public void Leave()
    {
        if (Level is not { } level) return;
        Level = null;
        PayHeart("play_exit");
        Tell(listener => listener.OnLevelLeft(level));
    }

    // One may have begun with lives without end, which are over by now.
    private static void PayHeart(string origin)
    {
        if (HeartManager.GetHeart() > 0) HeartManager.UseHeart(1, origin);
    }

    // One that fails keeps nobody else from hearing.
    private void Tell(Action<ILevelListener> call)
    {
        foreach (var listener in Subject.GetSubject<ILevelListener>().ToArray()) Guarded.Call(listener, call);
    }
}
