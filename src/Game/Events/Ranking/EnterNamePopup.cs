namespace Custom;

/// <summary>Asks for the name that other players see. Closing the popup keeps the current name.</summary>
public sealed class EnterNamePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(EnterNamePopup), () => new EnterNamePopup());

    private readonly TextButton _confirm;
    private string _name = UserManager.UserName;

    private EnterNamePopup()
    {
        _confirm = new(ButtonStyle.Green, "OK", Box.Bottom(330, 110, y: 40), Confirm);
        Body.Add(new Thing("Mascot", new Box(280, 308, 0, 290), new Image("mascot_wave")));
        Body.Add(new Panel(new(630, 460, 0, -60),
            new Thing("Text", Box.Top(540, 60, y: 76), new Label("Pick a nickname for the game.", 36, GameText.OnCream)),
            new TextField(new(500, 92, 0, 12), char.IsAsciiLetterOrDigit, OnValueChanged)
            {
                Text = _name, MaxLength = UserManager.MaxNameLength, StartsFocused = true, IsCentered = true, Entered = Confirm,
            }.Thing,
            _confirm.Thing)
        {
            Title = "Your nickname",
            CloseAction = () => Close(),
        });
    }

    private void OnValueChanged(string name)
    {
        _name = name;
        _confirm.Button.IsUsable = name.Length > 0;
    }

    private void Confirm()
    {
        if (_name.Length == 0) return;
        UserManager.UserName = _name;
        Close();
    }
}
