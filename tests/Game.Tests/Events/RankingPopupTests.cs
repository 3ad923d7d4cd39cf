using Tarnwick;
using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class RankingPopupTests
{
    [Test]
    public void Who_closes_a_competition_right_at_its_end_sees_how_it_has_ended()
    {
        using var map = new OpenMap(won: 25);
        var database = new LocalDatabase();
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
        EventDays.Open(RankingEvent.TeamChallenge.Name);
        var challenge = Rankings.Of(RankingEvent.TeamChallenge);
        EventDays.GoOnUntil(() => challenge.GetState() == RankingManager.State.STARTED);
        challenge.Join().Forget();
        for (var win = 0; win < 99; win++) LevelJournal.Current.Win(1);
        RankingPopup.KindOf(RankingEvent.TeamChallenge).Show().Forget();
        Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        EventDays.GoOnUntil(() => challenge.GetState() == RankingManager.State.ENDED);
        map.PressEscape();
        map.Step(2 * Clock.Rate); // whatever fails meanwhile is logged
        Assert.That((GameScreen.Popup, challenge.GetState() == RankingManager.State.ENDED), Is.EqualTo((nameof(RewardPopup), false)));
    }

    [Test]
    public void A_player_joins_competes_and_takes_his_prize()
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

        LevelPage.Open(GameEvents.All.First(one => one.Name == RankingEvent.TeamChallenge.Id)).Forget();
        Press("Join!", "TeamChallengeStartPopup");
        Press("OK", nameof(EnterNamePopup));
        Press("Play", "TeamChallengePopup");
        Assert.That(challenge.GetState(), Is.EqualTo(RankingManager.State.JOINED));
        map.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging);
        map.PressEscape();

        for (var win = 0; win < 99; win++) LevelJournal.Current.Win(1);
        LevelPage.Open(GameEvents.All.First(one => one.Name == RankingEvent.TeamChallenge.Id)).Forget();
        Assert.That(map.Until(() => GameScreen.Popup == "TeamChallengePopup" && !PopupManager.IsChanging));
        PassUntil(RankingManager.State.ENDED); // before the player's eyes
        map.Step(60);
        for (var news = 0; news < 2; news++) challenge.Changed.ThrottleInvoke(challenge); // the second comes a little later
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

        void PassUntil(RankingManager.State state) => EventDays.GoOnUntil(() => challenge.GetState() == state);
    }
}
