using System.Numerics;
using Coppermere.Gallery.Events;
using Coppermere.Gallery.Play;
using Coppermere.Gallery.Store;
using Coppermere.Player;
using Custom;
using Tarnwick.Promotion;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Popups;

internal static class LevelPopupExhibits
{
    private const int Level = 24;

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.OpenWith(ReadyPopup.Kind, "before a new level", () => Level),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "a hard level that was already won",
            () => SetStars(PlayExhibits.FirstLevel(Difficulty.HARD), stars: 2), "hard",
            () => HardLevelBundle.Instance.SetExposed(PlayExhibits.FirstLevel(Difficulty.HARD))),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "a very hard level", () => PlayExhibits.FirstLevel(Difficulty.VERY_HARD), "very-hard"),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "four goals, and the largest numbers", () => SetStars(LevelWithMostGoals(), stars: 3), "longest"),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "boosters are still locked", () => 5, "locked"),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "the first boosters are a gift", () => 7, "tutorial"),
        PopupExhibits.OpenWith(ReadyPopup.Kind, "one booster is free for a while, another one for watching an ad", LoseTwice, "boosters"),
        PopupExhibits.OpenWith(ReadyRibbonPopup.Kind, "the goals of a level", () => new(Level, LevelSession.Open(Level)!)) with { Seconds = 1 },
        PopupExhibits.OpenWith(ClearPopup.Kind, "the largest numbers", () => MakeWin(LevelWithMostGoals(), 9_999_999, stars: 3, isFirst: true), "longest"),
        PopupExhibits.OpenWith(ClearPopup.Kind, "the score counts up, stars appear, and the progress to the next chest grows",
            () => MakeWin(Level, 48_250, stars: 3, isFirst: true)),
        PopupExhibits.OpenWith(ClearPopup.Kind, "an old level, played again", () => MakeWin(Level, 21_130, stars: 2, isFirst: false), "again"),
        PopupExhibits.OpenWith(ClearPopup.Kind, "one star, and the episode is complete", () => MakeWin(40, 9_900, stars: 1, isFirst: true), "chest"),
        PopupExhibits.OpenWith(ClearPopup.Kind, "with progress for the piggy bank and three events", MakeWinWithEvents, "news") with { Seconds = 3.9f },
        (PopupExhibits.OpenWith(ClearPopup.Kind, "a bubble shows the contents of the next chest",
            () => MakeWin(Level, 48_250, stars: 3, isFirst: true), "bubble") with { Seconds = 4 }).Click(new Vector2(209, -209), after: 3.3f),
        PopupExhibits.OpenWith(ContinuePopup.Kind, "the first continue is free",
            () => MakeLoss(Continues.First), "first"),
        PopupExhibits.OpenWith(ContinuePopup.Kind, "continue for coins", () => MakeLoss(Continues.All[0]), "coins"),
        PopupExhibits.OpenWith(ContinuePopup.Kind, "what the player would lose by giving up", () => MakeLoss(Continues.All[0]), "stakes", escapeAfter: 1),
        PopupExhibits.OpenWith(ContinuePopup.Kind, "after a time bomb: more expensive, with boosters",
            () => MakeLoss(Continues.All[^1], GameEndReason.TIME_BOMB), "boosters"),
        PopupExhibits.OpenWith(FailPopup.Kind, "the remaining goals and the lost life", () => MakeLoss(Continues.First).Result),
        PopupExhibits.OpenWith(PlayExitPopup.Kind, "what the player would lose", () => Level),
        PopupExhibits.Open(PlayExitPopup.Kind, "what the player would lose, including items collected for an event", Level, "event", () =>
        {
            EventExhibits.Collect(CandyDayManager.Instance, 0.2f);
            CandyDayManager.Instance.OnGameStart();
            CandyDayManager.Instance.AddProgressInLevel(138);
        }),
        PopupExhibits.Open(PlayExitPopup.Kind, "with an offer for experienced players", Level, "offer", () => PlayerInfo.Clear(Level)),
    ];

    // Returns the first level from 100 on that has the most goals.
    private static int LevelWithMostGoals() =>
        Enumerable.Range(100, ThemeInfo.Current.MaxLevel - 99).MaxBy(level => LevelSession.Open(level)!.Missions.Count(mission => mission is not null));

    private static int SetStars(int level, int stars)
    {
        StarCount.Set(level, stars);
        return level;
    }

    private static int LoseTwice()
    {
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
        RewardManager.GiveRewards([RewardInfo.Line(3), RewardInfo.Rainbow(12), new(RewardType.TIME, "bomb", 90)], "gallery");
        FailCount.Set(Level, 2);
        return Level;
    }

    private static GameEndResult MakeWin(int level, int score, int stars, bool isFirst)
    {
        PlayerInfo.Clear(isFirst ? level : 50);
        EpisodeClearManager.LastEpisodeRewardIndex = isFirst ? 20 : 40;
        var session = LevelSession.Open(level)!;
        session.AddScore(score);
        var win = new LevelResult(level, GameEndReason.WIN) { IsFirstWin = isFirst };
        LevelJournal.Current.SetFinalScore(win, stars);
        return new(new(level), session, [], GameEndReason.WIN) { WinResult = win };
    }

    private static GameEndResult MakeWinWithEvents()
    {
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        var (season, day, quest) = (SeasonQuestManager.All[0], CandyDayManager.Instance, DailyQuestManager.Instance);
        EventExhibits.Collect(season, 0.4f);
        EventExhibits.Collect(day, 0.7f);
        EventExhibits.Collect(quest, 1);
        EventDays.Open(nameof(PiggyBankManager), season.Name, day.Name, quest.Name);
        return MakeWin(Level, 48_250, stars: 3, isFirst: true) with { WinResult = LevelJournal.Current.Win(Level + 1, stars: 3, movesLeft: 5) };
    }

    private static LostLevel MakeLoss(ContinueInfo offer, GameEndReason reason = GameEndReason.MOVE)
    {
        LevelJournal.Current.Lose(Level);
        return new(new(new(Level), LevelSession.Open(Level)!, [], reason), offer);
    }
}
