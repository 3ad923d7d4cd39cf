namespace Custom;

/// <summary>Offers services for signing in, so that the game can be continued on other devices.</summary>
public sealed class SaveYourProgressPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(SaveYourProgressPopup), () => new SaveYourProgressPopup(nameof(SaveYourProgressPopup)));

    /// <summary>Variant of the popup for players who have a saved game on another device, and none on this one.</summary>
    public static readonly PopupKind<object> RestoreKind = new("GetYourProgressPopup", () => new SaveYourProgressPopup("GetYourProgressPopup"));

    private readonly bool _restoresGame;

    private SaveYourProgressPopup(string name)
    {
        Thing.Name = name;
        _restoresGame = name == RestoreKind.Name;
        var text = _restoresGame ? "Sign in to continue\nyour game here."
            : CloudSave.IsLocalOnly ? "Sign in, and this computer keeps\nyour game under your name."
            : "Sign in, and your game is\nsaved under your name.";
        var services = new Thing("Services", Box.Bottom(550, 260, y: 40), new Column(gap: 12));
        foreach (var service in SignInProvider.All) services.Add(MakeRow(service));
        Body.Add(new Panel(new(630, 640),
            new Thing("Cloud", Box.Top(130, 130, y: 90), new Image(_restoresGame ? "cloud_get" : "cloud_save") { Shape = ImageShape.Fitted }),
            new Thing("Text", Box.Top(540, 100, y: 224), new Label(text, 34, GameText.OnCream)),
            services)
        {
            Title = _restoresGame ? "Get my game" : "Save your game",
            CloseAction = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    private Thing MakeRow(SignInProvider service) => new(service.Name, new Box(546, 120), new Image("list_row"))
    {
        new Thing("Icon", Box.Left(72, 72, x: 24, y: 3), new Image(service.Icon)),
        new Thing("Name", Box.Left(260, 50, x: 116, y: 3), new Label(service.Name, 36, GameText.OnCream) { Align = Align.Left }),
        new TextButton(ButtonStyle.Green.Small, "Sign in", Box.Right(150, 66, x: 20, y: 3), () => SignIn(service).Forget()).Thing,
    };

    private async Task SignIn(SignInProvider service)
    {
        if (await CloudSave.SignIn(service, _restoresGame)) Close();
    }
}
