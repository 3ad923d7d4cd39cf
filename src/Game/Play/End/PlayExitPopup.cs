namespace Custom;

/// <summary>Asks for confirmation when leaving the level costs something. Returns whether the player leaves.</summary>
public sealed class PlayExitPopup : BasePopupHandler<int>
{
    /// <summary>The popup's parameter is the number of the level.</summary>
    public static readonly PopupKind<int, bool> Kind = new(nameof(PlayExitPopup), () => new PlayExitPopup());

    private readonly Panel _panel;
    private readonly string? _bundle = BundleOffers.GetBundleIdCanShowOnExit(); // ID of a bundle that may help the player; null for none

    private PlayExitPopup()
    {
        var playOn = new TextButton(ButtonStyle.Green, "Keep playing", new(380, 110, 0, -74), () => Close(false));
        _panel = new(new(630, 560, 0, -60),
            new FailInfoHolder(new(552, 190, 0, 106)).Thing,
            playOn.Thing,
            new TextButton(ButtonStyle.Blue, "Leave", new(280, 88, 0, -190), () => Close(true)).Thing)
        {
            CloseAction = () => Close(false),
        };
        Body.Add(new Thing("Mascot", new Box(330, 363, 0, 350), new Image("mascot_worried")));
        Body.Add(_panel);
        if (_bundle is not null) Body.Add(Offer(_bundle));
        Focus.FirstButton = playOn.Button;
    }

    protected override bool HandleClickOutside => true;

    private static Thing Offer(string bundleId)
    {
        var offer = new Thing("Offer", new Box(560, 150, 0, -440), new Image("list_row"))
        {
            new Thing("Picture", Box.Left(150, 110, x: 18, y: 4), new Image(StoreItemInfo.Of(bundleId).Picture) { TakesTouches = false }),
            new Thing("Name", new Box(230, 80, 8, 4), new Label(TallymanConfig.GetShopItemByID(bundleId)!.Name, 28, GameText.OnCream)),
        };
        offer.Add(new TextButton(ButtonStyle.Orange.Small, "Look", Box.Right(126, 60, x: 22, y: 4), () => Show().Forget()));
        return offer;

        async Task Show()
        {
            if (await BundlePopup.Kind.Show(bundleId)) offer.Active = false;
        }
    }

    protected override void OnOpen(int level)
    {
        _panel.Show("Leave the level?", ThemeHelper.GetTheme(level));
        if (_bundle is not null) BundleOffers.SetDidShowNow(_bundle);
    }
}
