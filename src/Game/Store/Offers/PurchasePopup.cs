using VelModule.HotKeyView;

namespace Custom;

/// <param name="Name">Name of the article.</param>
/// <param name="Price">Price as shown to the player.</param>
public sealed record Bill(string Name, string Price);

/// <summary>Asks the player to confirm a purchase. Returns the reason for a failure, Reason.None for a purchase, or null if canceled.</summary>
public sealed class PurchasePopup : BasePopupHandler<Bill>, IHotKeyOwner
{
    public static readonly PopupKind<Bill, Reason?> Kind = new(nameof(PurchasePopup), () => new PurchasePopup());

    private static readonly Reason[] Failures =
    [
        Reason.PaymentDeclined, Reason.NetworkNotReachable, Reason.PurchasingUnavailable, Reason.ExistingPurchasePending,
        Reason.ProductUnavailable, Reason.SignatureInvalid, Reason.DuplicateTransaction,
    ];

    /// <summary>Lets testers try the failures of a real store.</summary>
    IEnumerable<HotKeyBinding> IHotKeyOwner.HotKeys => Define.IsTesting
        ? Failures.Select(reason => new HotKeyBinding($"Fail: {reason}", () => Close(reason)))
        : [];

    protected override bool HandleClickOutside => true;

    protected override void OnOpen(Bill bill)
    {
        var buy = new TextButton(ButtonStyle.Green, "Buy", new(250, 100), () => Close(Reason.None)) { IsGuarded = true };
        Body.Add(new Panel(new(630, 560),
            new Thing("Field", Box.Top(550, 220, y: 88), new Image("panel_inner"))
            {
                new Thing("Name", Box.Top(520, 60, y: 34), new Label(bill.Name, 44, GameText.OnCream)),
                new Thing("Price", Box.Bottom(520, 90, y: 30), new Label(bill.Price, 72, GameText.OnOrange)),
            },
            new Thing("Promise", new Box(540, 50, 0, -74), new Label("It's only pretend: you pay nothing.", 34, GameText.OnCream)),
            new Thing("Buttons", Box.Bottom(560, 110, y: 40), new Row(gap: 24))
            {
                new TextButton(ButtonStyle.Blue, "Cancel", new(250, 100), () => Close()),
                buy,
            })
        {
            Title = "Buy this?",
            CloseAction = () => Close(),
        });
        Focus.FirstButton = buy.Button;
    }
}
