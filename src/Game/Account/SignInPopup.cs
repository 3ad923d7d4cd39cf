namespace Custom;

/// <summary>Asks who is playing. Returns the player's name.</summary>
public sealed class SignInPopup : BasePopupHandler<SignInProvider>
{
    public static readonly PopupKind<SignInProvider, string> Kind = new(nameof(SignInPopup), () => new SignInPopup());

    /// <summary>Available players: the name of each player, with the name of the picture of their face.</summary>
    public static readonly IReadOnlyDictionary<string, string> Portraits = new Dictionary<string, string>
    {
        ["Robin"] = "portrait_12", ["Kim"] = "portrait_10", ["Sasha"] = "portrait_7", ["Charlie"] = "portrait_6",
    };

    protected override bool HandleClickOutside => true;

    protected override void OnOpen(SignInProvider provider)
    {
        var rows = new Thing("Players", Box.Top(550, 540, y: 150), new Column(gap: 10) { Align = Align.Top });
        foreach (var (name, portrait) in Portraits) rows.Add(MakeRow(name, portrait));
        Body.Add(new Panel(new(630, 800),
            new Thing("Icon", Box.Top(60, 60, -150, 76), new Image(provider.Icon)),
            new Thing("Question", Box.Top(400, 50, 40, 82), new Label("Who is playing?", 38, GameText.OnCream)),
            rows,
            new Thing("Promise", Box.Bottom(550, 40, y: 50), new Label("No password and no internet needed.", 27, GameText.OnCream)))
        {
            Title = provider.Name,
            CloseAction = () => Close(),
        });
    }

    private Thing MakeRow(string name, string portrait) => new("Player", new Box(546, 124), new Image("list_row"))
    {
        new Portrait(portrait, Box.Left(96, 96, x: 20)).Thing,
        new Thing("Name", Box.Left(340, 60, x: 140), new Label(name, 42, GameText.OnCream) { Align = Align.Left }),
        // IsGuarded makes the button ignore clicks for a moment after it appears, so that a double click can't choose a name by mistake.
        new TextButton(ButtonStyle.Green.Small, "Me!", Box.Right(116, 64, x: 22), () => Close(name)) { IsGuarded = true }.Thing,
    };
}
