using VelModule.Core;

namespace Custom;

/// <param name="Result">Result of the level if the player gives up.</param>
/// <param name="Offer">What the player can buy to continue.</param>
public sealed record LostLevel(GameEndResult Result, ContinueInfo Offer);

/// <summary>
/// Offers more moves for a lost level. Players who would lose something see it listed when they first try to give up. Returns the
/// number of added moves, already paid for, or 0 if the player gives up.
/// </summary>
public sealed class ContinuePopup : BasePopupHandler<LostLevel>
{
    public static readonly PopupKind<LostLevel, int> Kind = new(nameof(ContinuePopup), () => new ContinuePopup());

    private const int MovesForVideoAd = 3;
    private const float PanelBottom = -480; // bottom of the panel; it grows upwards, so that the buttons stay in place
    private const float RibbonRoom = 83;
    private const float Gap = 22;
    private const float BoosterSize = 80;
    private const float WarningSeconds = 0.4f; // clicks are ignored for this time, because the player can't have read the warning yet

    private readonly Thing _card = new("Card", Box.Fill());
    private readonly TextButton _minimizeButton;
    private readonly MissionsHolder _goals = new(58, -34, size: 0.95f);
    private readonly Image _mascot = new("mascot_worried");
    private readonly Thing _quitButton;
    private readonly Thing _confirmQuitButton;
    private GameEndResult? _result;
    private Thing? _info;
    private Thing? _losses;
    private Thing? _coins; // the player's coins, if more moves cost some
    private double _warnedAt;

    private ContinuePopup()
    {
        _minimizeButton = new(ButtonStyle.Blue.Small, "See the board", Box.Bottom(280, 62, y: 4), () => TogglePopupMinimize(_card.Active));
        _quitButton = new TextButton(ButtonStyle.Blue, "No, thanks", new(300, 87), OnClickQuit).Thing;
        _confirmQuitButton = new TextButton(ButtonStyle.Red, "End the level", new(360, 87), OnClickQuit).Thing;
        _confirmQuitButton.Active = false;
        Body.Add(_card);
        Body.Add(new Footer(_minimizeButton.Thing));
    }

    // While the board is shown, Escape returns to the offer.
    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_card.Active) OnClickQuit();
        else TogglePopupMinimize(minimize: false);
    }

    // Only for the first continue. Players who have ever paid with money, or have paid for a continue today, get no video ad.
    private static bool OffersVideoAd(ContinueInfo offer) =>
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
            new Thing("Badge", new Box(122, 126, -176, 0), new Image(level.Result.NeedsSnoozeOnly ? "timebomb_red" : "moves"))
            {
                new Thing("Text", Box.Fill(0, 4, 0, 0), new Label($"+{ContinueInfo.AddMove}", 62, GameText.OnBlue)),
            },
            new Thing("Title", new Box(360, 50, 64, 56), new Label(level.Result.WasClose ? "So close!" : "Keep going?", 32, GameText.OnCream)),
            _goals,
        };
        _losses = new FailInfoHolder(new(520, 186)).Thing;
        _losses.Active = false;
        var buy = new TextButton(ButtonStyle.Green, TextOf(level), new(440, 114), () => OnClickPlayOn(level))
        {
            Pictures = [World.Pictures["coin"]], IsGuarded = offer.Cost > 0,
        };
        var rows = new Thing("Rows", Box.Fill(0, 0, 0, RibbonRoom), new Column(Gap) { Align = Align.Top }) { _info, _losses };
        if (offer.StartBoosters.Count > 0) rows.Add(Boosters(offer));
        if (OffersVideoAd(offer)) rows.Add(VideoAdButton(level));
        rows.Add(buy);
        rows.Add(_quitButton);
        rows.Add(_confirmQuitButton);

        var height = RibbonRoom + rows.Where(row => row.Active).Sum(row => row.Box!.Size.Y + Gap) + Gap;
        var panel = new Panel(new(600, height, 0, PanelBottom + height / 2), rows) { CloseAction = OnClickQuit };
        panel.Show(level.Result.EndReason == GameEndReason.TIME_BOMB ? "The alarm went off!" : "Out of moves!", ThemeHelper.GetTheme(level.Result.Level));
        _card.Add(new Thing("Mascot", new Box(342, 376, 12, PanelBottom + height + 134), _mascot));
        _card.Add(panel);
        if (offer.Cost > 0) Thing.Add(_coins = CoinStatusBarHandler.CreateForPopup());
        Focus.FirstButton = buy.Button;
    }

    private static string TextOf(LostLevel level) =>
        $"{MovesText(level, ContinueInfo.AddMove)}  {(level.Offer.Cost == 0 ? "Free!" : $"<sprite=0> {level.Offer.Cost}")}";

    private static string MovesText(LostLevel level, int moves) => level.Result.NeedsSnoozeOnly ? $"Snooze +{moves}" : $"+{moves} moves";

    private Thing VideoAdButton(LostLevel level) =>
        new TextButton(ButtonStyle.Orange, $"{MovesText(level, MovesForVideoAd)}  <sprite=0>", new(360, 87), () => OnClickPlayOnVideo(level).Forget())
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
        if (CoinCheckout.TryToBuy(Sales.Of(level.Offer))) Continue(level, "coin", ContinueInfo.AddMove);
    }

    private async Task OnClickPlayOnVideo(LostLevel level)
    {
        using var inputLock = new ScreenMultiLock();
        if (await RewardVideoAds.ShowVideoAd("FailContinuePopup")) Continue(level, "reward", MovesForVideoAd);
    }

    private void Continue(LostLevel level, string how, int moves)
    {
        LogHelper.SendContinueLog(how, level.Result.Session.ContinueCount + 1);
        Close(moves);
    }

    // The first click on the button for giving up only shows what the player would lose.
    private void OnClickQuit()
    {
        if (_losses is not { Active: false } losses || !FailInfoHolder.LoseAnyIfLeaveGame)
        {
            if (Clock.RealNow - _warnedAt >= WarningSeconds) GiveUp().Forget();
            return;
        }
        _warnedAt = Clock.RealNow;
        _info!.Active = _quitButton.Active = false;
        losses.Active = _confirmQuitButton.Active = true;
        _mascot.Picture = World.Pictures["mascot_sad"];
        if (!_card.Active) TogglePopupMinimize(minimize: false);
        losses.PunchScale(new(0.1f), 0.25f, swings: 1);
    }

    // Before the level ends, offers a bundle whose coins pay for more moves. Doesn't do so while the next continue is free.
    private async Task GiveUp()
    {
        if (Continues.DidUsedFreeContinue && DontGiveUp.Instance.IsAvailable(_result!.Level))
        {
            if (await BundlePopup.OpenAutomatically(DontGiveUp.BundleId)) return;
            DontGiveUp.Instance.SetClosed();
            _result.HasRefusedBundle = true;
        }
        Close(0);
    }

    private void TogglePopupMinimize(bool minimize)
    {
        _card.Active = !minimize;
        if (_coins is not null) _coins.Active = !minimize;
        _minimizeButton.Text = minimize ? "Back" : "See the board";
        Curtain.FadeTo(minimize ? 0 : CurtainAlpha, 0.2f);
    }
}
