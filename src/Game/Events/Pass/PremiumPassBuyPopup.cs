namespace Custom;

/// <summary>Sells the golden prizes of the pass. The lock in front of them opens after the purchase.</summary>
public sealed class PremiumPassBuyPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(PremiumPassBuyPopup), () => new PremiumPassBuyPopup());

    private const float LockHeight = 210;
    private const float PrizeSize = 62;

    private readonly Thing _head = LockPart("pass_lock_head", hinge: 0.7f);
    private readonly Thing _body = LockPart("pass_lock_body");
    private readonly Thing _confetti = new("Confetti", new Box(0, 0, 0, 660), new SortGroup());
    private readonly Label _text = new("It opens all golden\nprizes of this pass.", 36, GameText.OnCream);
    private readonly TextButton _buy;
    private readonly TextButton _ok;

    private PremiumPassBuyPopup()
    {
        var item = TallymanConfig.GoldenPass;
        _buy = new(ButtonStyle.Green, item.GetPriceString(), Box.Bottom(380, 116, y: 36), () => Buy(item).Forget()) { IsGuarded = true };
        _ok = new(ButtonStyle.Green, "Great!", Box.Bottom(380, 116, y: 36), () => Close());
        _ok.Thing.Active = false;
        var panel = new Panel(new(630, 860),
            new Thing("Field", Box.Top(552, 440, y: 84), new Image("panel_inner"))
            {
                new Thing("Rays", new Box(400, 400, 0, 50), new Image("shine_small"), new ShineRotate(12)),
                new Thing("Lock", new Box(0, 0, 0, 62)) { _head, _body },
                Prizes(),
            },
            new Thing("Text", new Box(540, 100, 0, -166), _text),
            _buy.Thing,
            _ok.Thing)
        {
            CloseAction = () => Close(),
        };
        panel.Show("Golden Pass", ThemeHelper.Themes[Difficulty.HARD]);
        Body.Add(panel);
        Body.Add(_confetti);
        Focus.FirstButton = _buy.Button;
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpened()
    {
        if (PremiumPassManager.IsPremium) Celebrate();
    }

    /// <param name="picture">Name of a picture with the size of the whole lock.</param>
    /// <param name="hinge">Pivot of the part, as a share of the width.</param>
    private static Thing LockPart(string picture, float hinge = 0.5f) =>
        new("Part", new Box(LockHeight * 96 / 112, LockHeight) { Pivot = new(hinge, 0.5f) }, new Image(picture));

    private static Thing Prizes()
    {
        var prizes = new Thing("Prizes", Box.Bottom(540, 96, y: 22), new Row(gap: 4));
        foreach (var item in PremiumPassManager.Premium.Rewards.SelectMany(level => level).GroupBy(reward => reward.ItemId))
            prizes.Add(new RewardDrawer(new(RewardType.COUNT, item.Key, item.Sum(reward => reward.Count)), new(PrizeSize, PrizeSize)));
        return prizes;
    }

    private async Task Buy(ShopItem item)
    {
        // The pass may already be unlocked, if a late payment has arrived or another saved game was loaded while the popup was open.
        if (PremiumPassManager.IsPremium || await Checkout.Pay(item)) Celebrate();
    }

    private void Celebrate()
    {
        (_buy.Thing.Active, _ok.Thing.Active) = (false, true);
        _text.Text = "Thank you!\nAll golden prizes are open.";
        World.Sounds.Play("key_unlock");
        EffectHandler.CreateEffect("ClearConfetti", _confetti);
        _ = _body.PunchScale(new(0.15f), 0.5f, swings: 3);
        _ = _head.SlideBy(new(0, 20), 0.3f).With(Ease.OutBack).Then(() => _head.TurnTo(-32, 0.35f).With(Ease.OutBack));
    }
}
