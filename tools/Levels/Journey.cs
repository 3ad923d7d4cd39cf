using System.Globalization;
using Coppermere.Loop;
using Coppermere.Player;
using Dovudaz;
using HeartSystem;
using Tarnwick;
using VovUzorudid.Store;

namespace Coppermere.Levels;

/// <summary>
/// Simulates a player who never pays on the whole road. The automatic player has the lives, coins and boosters that such a player would
/// have. It plays three times a day, each time until it has played eight games or has no lives left.
/// </summary>
internal sealed class Journey(int seed)
{
    private const int SittingsADay = 3;
    private const int GamesInSitting = 8;
    private const int MinutesInGame = 3;
    private const int MaxDaysAtLevel = 7; // a player who can't win a level within so many days gives up
    private const int MaxHitsToContinue = 5; // the player pays coins to continue if the goals need at most this many more hits
    private const int MaxLevelBoosters = 2; // maximum number of boosters that the player uses at the end of a game, each for one missing hit
    private const int Episode = 20;

    private static readonly (BoosterType Type, BoosterIndex Index)[] StartBoosters =
    [
        (BoosterType.LINE, BoosterIndex.START_WITH_LINE_PIECE),
        (BoosterType.BOMB, BoosterIndex.START_WITH_BOMB_PIECE),
        (BoosterType.RAINBOW, BoosterIndex.START_WITH_RAINBOW_PIECE),
    ];

    private readonly Random _random = new(seed);
    private readonly DeviceClock _clock = GameLoop.Current.GetSingleton<DeviceClock>();
    private int _games;
    private int _continues;
    private int _outOfLives; // how often the player stopped for some hours because no lives were left

    private static int NextLevel => PlayerInfo.HighestClearedLevelIndex + 1;

    public static int Run(string[] arguments)
    {
        PlayerParts.Connect();
        using var loop = new GameLoop();
        var last = Options.Number(arguments, "--to", LevelFile.CountNumbered());
        if (last == 0) throw new FormatException("There are no levels.");
        var seed = Options.Number(arguments, "--seed", 1);
        Profile.InstallTime = DateTime.UnixEpoch.AddSeconds(seed); // the contents of a player's chests depend on it
        return new Journey(seed).PlayRoad(last) ? 0 : 1;
    }

    private bool PlayRoad(int last)
    {
        Console.WriteLine("level  day  games  continues  out of lives  lives  coins  start boosters  level boosters");
        var lastWinDay = 0;
        for (var sitting = 0; NextLevel <= last; sitting++)
        {
            var day = sitting / SittingsADay;
            var level = NextLevel;
            PlaySitting(last, day);
            if (NextLevel > level) lastWinDay = day;
            else if (day - lastWinDay > MaxDaysAtLevel)
            {
                Console.WriteLine($"The journey stops at level {level}: it was not won in {MaxDaysAtLevel} days.");
                return false;
            }
            AdvanceClock(minutes: 24 * 60 / SittingsADay);
        }
        Console.WriteLine($"The journey reaches level {last}.");
        return true;
    }

    private void PlaySitting(int last, int day)
    {
        if (DailyRewardManager.Instance.CanReceive) DailyRewardManager.ReceiveTodayReward();
        Gift.Free.Receive();
        for (var game = 0; game < GamesInSitting && NextLevel <= last; game++)
        {
            if (!HeartManager.CanUseHeart(1))
            {
                _outOfLives++;
                return;
            }

            var level = NextLevel;
            if (FreeUnlockBoosters.Find(level) is { } gift) FreeUnlockBoosters.Take(gift);
            if (Play(level)) LevelJournal.Current.Win(level);
            else LevelJournal.Current.Lose(level);
            _games++;
            AdvanceClock(MinutesInGame);
            if (NextLevel > level && (level % Episode == 0 || level == last)) PrintRow(level, day);
        }
    }

    private bool Play(int level)
    {
        var fails = FailCount.Get(level);
        using var session = LevelFile.Open($"{level}", _random.Next(), fails, fails > 0 ? TakeBoosters() : []);
        session.StartGame();
        while (!SolverUtility.Start(session, BasicSolver.Thoughtful).GetAwaiter().GetResult().IsCleared)
        {
            var missing = session.Missions.Sum(mission => mission?.GetRemainCount(session) ?? 0);
            if (fails > 0 && FinishWithBoosters(missing)) return true;
            if (missing > MaxHitsToContinue || !TryToBuyContinue(session)) return false;
            session.ContinueGame(ContinueInfo.AddMove);
        }
        return true;
    }

    private static BoosterIndex[] TakeBoosters()
    {
        var taken = StartBoosters.Where(booster => BoosterInfo.Of(booster.Type).IsUsable(NextLevel)).ToArray();
        foreach (var (type, _) in taken) BoosterInfo.Of(type).Spend("journey");
        return [.. taken.Select(booster => booster.Index)];
    }

    private static bool FinishWithBoosters(int missing)
    {
        var boosters = AllBoosters(isAtStart: false).SelectMany(booster => Enumerable.Repeat(booster, booster.Count)).Take(missing).ToArray();
        if (missing > MaxLevelBoosters || boosters.Length < missing) return false;
        foreach (var booster in boosters) booster.Spend("journey");
        return true;
    }

    private bool TryToBuyContinue(PlayGameController session)
    {
        var offer = Continues.Next(session.ContinueCount, usedFreeContinue: session.ContinueCount > 0 && _continues == session.ContinueCount);
        if (!Sales.Of(offer).TryToBuy()) return false;
        _continues++;
        return true;
    }

    private void AdvanceClock(int minutes)
    {
        _clock.TimeDiff += minutes * 60;
        for (var life = 0; life < HeartManager.GetMaxHeart(); life++) HeartManager.UpdateTimer();
    }

    private void PrintRow(int level, int day) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"{level,5}{day + 1,5}{_games,7}{_continues,11}{_outOfLives,14}{HeartManager.GetHeart(),7}{Wallet.GetItemCount("coin"),7}"
        + $"{AllBoosters(isAtStart: true).Sum(booster => booster.Count),16}{AllBoosters(isAtStart: false).Sum(booster => booster.Count),16}"));

    private static IEnumerable<BoosterInfo> AllBoosters(bool isAtStart) =>
        BoosterInfo.All.Where(booster => Array.Exists(StartBoosters, start => start.Type == booster.Type) == isAtStart);
}
