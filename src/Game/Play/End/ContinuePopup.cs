using VelModule.Core;

namespace Custom;

/// <param name="Result">How the level would end.</param>
/// <param name="Offer">The way out.</param>
public sealed record LostLevel(GameEndResult Result, ContinueInfo Offer);

/// <summary>
/// Offers a few more moves for a lost level. Whoever has something to lose is told so before he gives up, and then finds
/// another button. Answers how many moves the player gets, which are paid for; none when he gives up.
/// </summary>
public sealed class ContinuePopup : BasePopupHandler<LostLevel>
{
    public static readonly PopupKind<LostLevel, int> Kind = new(nameof(ContinuePopup), () => new ContinuePopup());

    private const int MovesForFilm = 3;
    private const float Foot = -480; // of the panel: it grows upwards, so that no button takes another's place
    private const float RibbonRoom = 83;
    private const float Gap = 22;
    private const float BoosterSize = 80;
    private const float LeastSeconds = 0.4f; // the second click of a hurried hand isn't meant for what it can't have read

    private readonly Thing _card = new("Card", Box.Fill());
    private readonly TextButton _look;
    private readonly MissionsHolder _goals = new(58, -34, size: 0.95f);
    private readonly Image _mascot = new("mascot_worried");
    private readonly Thing _no;
    private readonly Thing _end;
    private GameEndResult? _result;
    private Thing? _info;
    private Thing? _stakes;
    private double _warnedAt;

    private ContinuePopup()
    {
        _look = new(ButtonStyle.Blue.Small, "See the board", Box.Bottom(280, 62, y: 4), () => TogglePopupMinimize(_card.Active));
        _no = new TextButton(ButtonStyle.Blue, "No, thanks", new(300, 87), OnClickQuit).Thing;
        _end = new TextButton(ButtonStyle.Red, "End the level", new(360, 87), OnClickQuit).Thing;
        _end.Active = false;
        Body.Add(_card);
        Body.Add(new AtFoot(_look.Thing));
    }

    // Who looks at the board wants back to the offer.
    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_card.Active) OnClickQuit();
        else TogglePopupMinimize(minimize: false);
    }

    // Not for those who pay anyway, be it with money or today with coins.
    private static bool OffersFilm(ContinueInfo offer) =>
        offer == Continues.All[0] && RewardVideoAds.IsAvailableRewardVideoAd && !Tallyman.IsRich && !Continues.DidPayToday;

    protected override void OnOpen(LostLevel level)
    {
        _result = level.Result;
        World.Sounds.Play("sfx_outofmovepopup");
        Build(level);
        _goals.UpdateMissions(level.Result.Session);
    }

    protected override void OnClosed()
    {
        _goals.Clear();
    }

    private void Build(LostLevel level)
    {
        var offer = level.Offer;
        _info = new("Field", new Box(520, 186), new Image("panel_inner"))
        {
            new Thing("Badge", new Box(122, 126, -176, 0), new Image(level.Result.NeedsTimeOnly ? "timebomb_red" : "moves"))
            {
                new Thing("Text", Box.Fill(0, 4, 0, 0), new Label($"+{ContinueInfo.AddMove}", 62, GameText.OnBlue)),
            },
            new Thing("Words", new Box(360, 50, 64, 56), new Label(level.Result.WasClose ? "So close!" : "Keep going?", 32, GameText.OnCream)),
            _goals,
        };
        _stakes = new FailInfoHolder(new(520, 186)).Thing;
        _stakes.Active = false;
        var buy = new TextButton(ButtonStyle.Green, TextOf(level), new(440, 114), () => OnClickPlayOn(level))
        {
            Pictures = [World.Pictures["coin"]], HasPrice = offer.Cost > 0,
        };
        var rows = new Thing("Rows", Box.Fill(0, 0, 0, RibbonRoom), new Column(Gap) { Align = Align.Top }) { _info, _stakes };
        if (offer.StartBoosters.Count > 0) rows.Add(Boosters(offer));
        if (OffersFilm(offer)) rows.Add(Film(level));
        rows.Add(buy);
        rows.Add(_no);
        rows.Add(_end);

        var height = RibbonRoom + rows.Where(row => row.Active).Sum(row => row.Box!.Size.Y + Gap) + Gap;
        var panel = new Panel(new(600, height, 0, Foot + height / 2), rows) { Closes = OnClickQuit };
        panel.Show(level.Result.EndReason == GameEndReason.TIME_BOMB ? "The alarm went off!" : "Out of moves!", ThemeHelper.GetTheme(level.Result.Level));
        _card.Add(new Thing("Mascot", new Box(342, 376, 12, Foot + height + 134), _mascot));
        _card.Add(panel);
        Focus.Entrance = buy.Button;
    }

    private static string TextOf(LostLevel level) =>
        $"{Gain(level, ContinueInfo.AddMove)}  {(level.Offer.Cost == 0 ? "Free!" : $"<sprite=0> {level.Offer.Cost}")}";

    private static string Gain(LostLevel level, int moves) => level.Result.NeedsTimeOnly ? $"Snooze +{moves}" : $"+{moves} moves";

    private Thing Film(LostLevel level) =>
        new TextButton(ButtonStyle.Orange, $"{Gain(level, MovesForFilm)}  <sprite=0>", new(360, 87), () => OnClickPlayOnVideo(level).Forget())
        {
            Pictures = [World.Pictures["item_video"]],
        }.Thing;

    private static Thing Boosters(ContinueInfo offer)
    {
        var row = new Thing("Boosters", new Box(520, BoosterSize + 8), new Row(gap: 26));
        foreach (var booster in offer.StartBoosters) row.Add(new RewardDrawer(booster, new(BoosterSize, BoosterSize)));
        return row;
    }

    private void OnClickPlayOn(LostLevel level)
    {
        if (Till.TryToBuy(Sales.Of(level.Offer))) GoOn(level, "coin", ContinueInfo.AddMove);
    }

    private async Task OnClickPlayOnVideo(LostLevel level)
    {
        using var hands = new ScreenMultiLock();
        if (await RewardVideoAds.ShowVideoAd("FailContinuePopup")) GoOn(level, "reward", MovesForFilm);
    }

    private void GoOn(LostLevel level, string how, int moves)
    {
        LogHelper.SendContinueLog(how, level.Result.Session.ContinueCount + 1);
        Close(moves);
    }

    // The first time it only tells what that costs.
    private void OnClickQuit()
    {
        if (_stakes is not { Active: false } stakes || !FailInfoHolder.LoseAnyIfLeaveGame)
        {
            if (Clock.RealNow - _warnedAt >= LeastSeconds) GiveUp().Forget();
            return;
        }
        _warnedAt = Clock.RealNow;
        (_info!.Active, stakes.Active) = (_no.Active, _end.Active) = (false, true);
        _mascot.Picture = World.Pictures["mascot_sad"];
        if (!_card.Active) TogglePopupMinimize(minimize: false);
        stakes.PunchScale(new(0.1f), 0.25f, swings: 1);
    }

    // Who buys the offer has coins to go on. While the next moves are a present, nothing is sold.
    private async Task GiveUp()
    {
        if (Continues.DidUsedFreeContinue && DontGiveUp.Instance.IsAvailable(_result!.Level))
        {
            if (await BundlePopup.Expose(DontGiveUp.BundleId)) return;
            DontGiveUp.Instance.SetClosed();
            _result.HasHadOffer = true;
        }
        Close(0);
    }

    private void TogglePopupMinimize(bool minimize)
    {
        _card.Active = !minimize;
        _look.Text = minimize ? "Back" : "See the board";
        Curtain.FadeTo(minimize ? 0 : CurtainAlpha, 0.2f);
    }
}
