using Coppermere.Account;
using Coppermere.Player;
using Coppermere.Storage;
using Tarnwick;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class RankingPopupTests
{
    [Test]
    public void Closing_the_popup_right_after_the_end_shows_the_result()
    {
        using var map = new OpenMap(won: 25);
        var challenge = JoinChallenge(new());
        RankingPopup.KindOf(RankingEvent.TeamChallenge).Show().Forget();
        Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        EventDays.AdvanceUntil(() => challenge.GetState() == RankingManager.State.ENDED);
        map.PressEscape();
        map.Step(2 * Clock.Rate); // the test fails if this logs an error
        Assert.That((GameScreen.Popup, challenge.GetState() == RankingManager.State.ENDED), Is.EqualTo((nameof(RewardPopup), false)));
    }

    [Test]
    public void Loading_another_game_closes_the_result_which_can_be_opened_again()
    {
        using var map = new OpenMap(won: 25);
        var challenge = JoinChallenge(new());
        EventDays.AdvanceUntil(() => challenge.GetState() == RankingManager.State.ENDED);
        challenge.LastPlace = 2; // the player's row is still moving when the other game is loaded
        Open();
        var game = new UGD();
        challenge.SaveData(game);
        challenge.LoadData(game);
        Assert.That(map.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging));
        Open();
        map.PressEscape();
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)));

        void Open()
        {
            RankingPopup.Open(RankingEvent.TeamChallenge).Forget();
            Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        }
    }

    [Test]
    public void Player_who_leaves_disappears_from_the_open_list()
    {
        using var map = new OpenMap(won: 25);
        var database = new LocalDatabase();
        var root = JoinChallenge(database).Event.Root;
        var (id, name, group) = (Preferences.Current.GetInt(root + "_EVENT_ID"), Preferences.Current.GetString(root + "_GROUP_NAME"), 1);
        var owl = $"{root}/{id}/{name}/{group}/owl";
        database.Write(owl + "/name", "Owl").Forget();
        RankingPopup.Open(RankingEvent.TeamChallenge).Forget();
        Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        Assert.That(Rows(), Is.EqualTo(RankingEvent.TeamChallenge.GroupSize + 1));
        database.Write(owl, null).Forget();
        map.Step(2 * Clock.Rate);
        Assert.That((GameScreen.Popup, Rows()), Is.EqualTo(("TeamChallengePopup", RankingEvent.TeamChallenge.GroupSize)));

        static int Rows() => PopupManager.CurrentPopup!.Thing.FindAllBelow<RankingPersonalRecord>().Count;
    }

    [Test]
    public void Double_click_opens_a_competition_only_once()
    {
        using var map = new OpenMap(won: 25);
        using var journal = new FolderJournal(new(Directory.CreateTempSubdirectory().FullName, isShared: true), "database");
        Rankings.Database = new LocalDatabase(new(journal)); // this database answers with a delay
        EventDays.Open(RankingEvent.TeamChallenge.Name);
        var challenge = Rankings.Of(RankingEvent.TeamChallenge);
        EventDays.AdvanceUntil(() => challenge.GetState() == RankingManager.State.STARTED);
        var joining = challenge.Join();
        WaitUntil(() => joining.IsCompleted);
        var game = new UGD();
        challenge.SaveData(game);
        challenge.LoadData(game); // as after a start of the game: the members of the group must be loaded again
        WaitUntil(() => !Barriers.Current.AnyClosed);
        var button = map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<Part>().First(part => part.Thing.Name == challenge.Event.Id);
        for (var click = 0; click < 2; click++) map.Click(button.Thing.Child("Plate")!);
        WaitUntil(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging);
        map.PressEscape();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);

        void WaitUntil(Func<bool> condition) => Assert.That(map.Until(() =>
        {
            Thread.Sleep(1);
            return condition();
        }, frameLimit: 20_000));
    }

    [Test]
    public void Click_on_a_closed_competition_does_not_affect_the_next_one()
    {
        using var map = new OpenMap(won: 25);
        EventDays.Open(RankingEvent.TeamChallenge.Name);
        EventDays.AdvanceUntil(() => Rankings.Of(RankingEvent.TeamChallenge).GetState() == RankingManager.State.NONE);
        RankingPopup.Open(RankingEvent.TeamChallenge).Forget();
        map.Step(Clock.Rate);
        Assert.That(GameScreen.Popup, Is.Null);
        var challenge = JoinChallenge(new());
        Assert.That(map.Until(() => challenge.Members.Count == RankingEvent.TeamChallenge.GroupSize));
    }

    [Test]
    public void Player_can_join_compete_and_claim_the_prize()
    {
        using var map = new OpenMap(won: 25);
        BasePopupHandler.SetHaveEverSeen(nameof(EnterNamePopup), false);
        var database = new LocalDatabase();
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
        EventDays.Open(RankingEvent.TeamChallenge.Name);
        var challenge = Rankings.Of(RankingEvent.TeamChallenge);
        PassUntil(RankingManager.State.NONE);
        PassUntil(RankingManager.State.STARTED);

        LevelPage.Open(GameEvents.All.First(gameEvent => gameEvent.Name == RankingEvent.TeamChallenge.Id)).Forget();
        Press("Join!", "TeamChallengeStartPopup");
        Press("OK", nameof(EnterNamePopup));
        Press("Play", "TeamChallengePopup");
        Assert.That(challenge.GetState(), Is.EqualTo(RankingManager.State.JOINED));
        map.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging);
        map.PressEscape();

        for (var win = 0; win < 99; win++) LevelJournal.Current.Win(1);
        LevelPage.Open(GameEvents.All.First(gameEvent => gameEvent.Name == RankingEvent.TeamChallenge.Id)).Forget();
        Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        PassUntil(RankingManager.State.ENDED); // the competition ends while the popup is open
        map.Step(60);
        for (var update = 0; update < 2; update++) challenge.Changed.ThrottleInvoke(challenge); // the popup gets both as one update, a second later
        Press("Claim", "TeamChallengePopup");
        Assert.That((Wallet.GetItemCount("coin") >= 200, challenge.GetState()), Is.EqualTo((true, RankingManager.State.NONE)));
        Assert.That(map.Until(() => GameScreen.Popup == nameof(RewardPopup)));
        map.Step(2 * Clock.Rate);

        void Press(string button, string popup)
        {
            Assert.That(map.Until(() => GameScreen.Popup == popup && !PopupManager.IsChanging), popup);
            map.Step();
            map.Press(button);
        }

        void PassUntil(RankingManager.State state) => EventDays.AdvanceUntil(() => challenge.GetState() == state);
    }

    /// <summary>Joins the competition with enough wins for the first place.</summary>
    private static RankingManager JoinChallenge(LocalDatabase database)
    {
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
        EventDays.Open(RankingEvent.TeamChallenge.Name);
        var challenge = Rankings.Of(RankingEvent.TeamChallenge);
        EventDays.AdvanceUntil(() => challenge.GetState() == RankingManager.State.STARTED);
        challenge.Join().Forget();
        for (var win = 0; win < 99; win++) LevelJournal.Current.Win(1);
        return challenge;
    }
}
