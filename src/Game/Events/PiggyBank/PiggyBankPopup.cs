using VelModule.Core;

namespace Custom;

/// <summary>Shows how many coins the piggy bank holds and what it costs. The first time it only introduces itself.</summary>
public sealed class PiggyBankPopup : BasePopupHandler<int>
{
    /// <summary>The popup's parameter is the number of coins to show.</summary>
    public static readonly PopupKind<int, object> Kind = new(nameof(PiggyBankPopup), () => new PiggyBankPopup());

    private const float Middle = -110; // height of the panel's center, so that a double click on "Next!" after a won level can't hit the price
    private const float SlotHeight = 55; // height of the slot in the pig, from the middle of the picture
    private const float DropSeconds = 0.7f;
    private const float DropInterval = 0.9f;
    private const float CountSeconds = 0.9f;

    private readonly Image _pig = new() { TakesTouches = false };
    private readonly Image _coin = new("coin_drop") { TakesTouches = false, FillFrom = FillFrom.Top };
    private readonly Label _coins = new("", 36, GameText.OnBoard);
    private readonly PiggyBankGauge _gauge = new(new(550, 64, 0, -63));
    private readonly Label _status = new("", 34, GameText.OnCream);
    private readonly TimeTag _maxUpTime;
    private readonly Opacity _veil = new(0);
    private readonly Thing _bought;
    private readonly Label _boughtCoins = new("", 110, GameText.OnBoard) { Pictures = [World.Current.Pictures["coin"]] };
    private readonly TextButton _buy;
    private readonly TextButton _ok;
    private readonly Panel _panel;
    private int _shownCoins;

    private PiggyBankPopup()
    {
        var item = TallymanConfig.PiggyBank;
        _buy = new(ButtonStyle.Green, item.GetPriceString(), Box.Bottom(380, 120, y: 34), () => Buy(item).Forget()) { IsGuarded = true };
        _buy.Button.OnClickNotInteractable = () => TextBubble.Show($"You can buy it once\nit has {PiggyBankManager.BuyRequirementCoins} coins.", new(0, 110),
            _buy.Thing, 400);
        _ok = new(ButtonStyle.Green, "OK", Box.Bottom(380, 120, y: 34), () => Close());
        _maxUpTime = new(PiggyBankManager.MaxUpTimerKey, Box.TopRight(150, 50, 16, 16), () => Show(PiggyBankManager.GetCoins()));
        _panel = new(new(630, 950, 0, Middle),
            new Thing("Field", Box.Top(552, 366, y: 83), new Image("panel_inner"))
            {
                new Thing("Meadow", new Box(548, 360), new Image("pig_meadow")),
                new Thing("Pig", Box.Bottom(360, 320, y: 10), _pig),
                new Thing("Drop", new Box(72, 124, 60, 0), _coin),
                _maxUpTime.Thing,
            },
            new Thing("Coins", new Box(236, 54, 0, 22), new Image("label_dark"))
            {
                new Thing("Coin", Box.Left(66, 66, x: -6), new Image("coin")),
                new Thing("Count", Box.Fill(58, 2, 8, 0), _coins),
            },
            _gauge.Thing,
            new Thing("Status", new Box(560, 100, 0, -196), _status),
            _buy.Thing,
            _ok.Thing)
        {
            CloseAction = () => Close(),
        };
        _bought = new("Bought", Box.Everywhere(), Image.Of(Color.Black.WithAlpha(0.8f)), _veil)
        {
            new Thing("Rays", new Box(900, 900), new Image("rays"), new ShineRotate(20)),
            new Thing("Coins", new Box(660, 130), _boughtCoins),
        };
        _bought.Active = false;
        Body.Add(_panel);
        Body.Add(_bought);
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen(int coins)
    {
        var isKnown = HaveEverSeen(GetName());
        _panel.Show(TitleOf("Piggy Bank"));
        (_buy.Thing.Active, _ok.Thing.Active) = (isKnown, !isKnown);
        Focus.FirstButton = (isKnown ? _buy : _ok).Button;
        Show(coins);
    }

    protected override void OnEnabled() => new Sequence().Add(Thing.Run(1.8f, 0, DropSeconds, Drop).With(Ease.InQuad)).Pause(DropInterval).Repeat(-1);

    /// <param name="height">Distance from the slot to the upper edge of the coin, in coin heights.</param>
    private void Drop(float height)
    {
        _coin.Filled = height;
        _coin.Thing.Position = new(_coin.Thing.Position.X, SlotHeight + (height - 0.5f) * _coin.Thing.Box!.Size.Y);
    }

    private void Show(int coins)
    {
        _shownCoins = coins;
        var isFull = coins >= PiggyBankManager.GetMaxCoin();
        var canBuy = coins >= PiggyBankManager.BuyRequirementCoins;
        _pig.Picture = World.Pictures[isFull ? "piggiypopup_03" : canBuy ? "piggiypopup_02" : coins > 0 ? "piggiypopup_01" : "piggiypopup_00"];
        _coin.Enabled = !isFull;
        _coins.Text = isFull ? "FULL" : $"{coins} coins";
        _status.Text = isFull ? "The piggy bank is full.\nYour coins are safe inside."
            : canBuy ? "You can buy it now,\nor keep filling it."
            : $"Win new levels to fill it!\nAt {PiggyBankManager.BuyRequirementCoins} coins, you can buy it for {TallymanConfig.PiggyBank.GetPriceString()}.";
        _buy.Button.IsUsable = canBuy;
        _gauge.UpdateGauge(coins, instant: true);
        _maxUpTime.Thing.Active = PiggyBankManager.IsMaxUp;
    }

    private async Task Buy(ShopItem item)
    {
        var coins = PiggyBankManager.GetCoins();
        if (coins != _shownCoins) // while the popup was open, a late payment has emptied the bank, or another saved game was loaded
        {
            Show(coins);
            return;
        }
        if (!await Checkout.Pay(item)) return;
        await ShowBought(coins);
        Close();
    }

    /// <summary>Shows the bought coins, which the player already owns, and makes them fly to the player's other coins.</summary>
    private async Task ShowBought(int coins)
    {
        using var screenLock = new ScreenMultiLock();
        _bought.Active = true;
        _ = _veil.FadeTo(1, 0.5f);
        World.Sounds.Play("gauge_up");
        RewardInfo[] bought = [RewardInfo.Coin(coins)];
        using (RewardsOnTheWay.Current.HoldBack(bought))
            await Thing.Run(0, coins, CountSeconds, count => _boughtCoins.Text = $"<sprite=0> {(int)MathF.Round(count):N0}").With(Ease.OutQuad);
        Show(PiggyBankManager.GetCoins()); // shows the new piggy bank, which is empty
        await CurrencyOverlay.Instance.Gain(bought, [_boughtCoins.Thing.WorldPosition]);
        await _veil.FadeTo(0, 0.5f);
    }
}
