namespace Custom;

/// <summary>Something that the player is told or asked.</summary>
/// <param name="GoOn">The button that answers true: the game goes on.</param>
/// <param name="GiveUp">The one that answers false, if there is a choice. The back key answers nothing.</param>
public sealed record Message(string Title, string Text, string GoOn, string? GiveUp = null)
{
    public static readonly Message OutOfMoves = new("Out of moves!", "So close! Keep playing\nwith 5 more moves?", "+5 moves", "Give up") { Sound = "sfx_outofmovepopup" };
    public static readonly Message TimeBomb = new("Boom!", "Give all time bombs\n5 more moves?", "+5 moves", "Give up") { Sound = "sfx_outofmovepopup" };
    public static readonly Message Quit = new("Quit level?", "What you have done here\nwill be lost.", "Keep playing", "Quit");
    public static readonly Message Damaged = new("Oh no!", "This level can't be opened.", "OK");

    public string Sound { get; init; } = "popup";

    /// <summary>Of the level that it is about.</summary>
    public Theme Theme { get; init; } = ThemeHelper.Themes[Difficulty.NORMAL];
}

/// <summary>A text and one or two buttons.</summary>
public sealed class MessagePopup : BasePopupHandler
{
    public static readonly PopupKind<Message, bool?> Kind = new(nameof(MessagePopup), () => new MessagePopup());

    private readonly Label _text = new("", 42, GameText.OnCream);
    private readonly TextButton _goOn;
    private readonly TextButton _giveUp;
    private readonly Panel _panel;

    private MessagePopup()
    {
        _goOn = new(ButtonStyle.Green, "", new Box(340, 100, 0, -45), () => Close(true));
        _giveUp = new(ButtonStyle.Blue, "", new Box(340, 100, 0, -165), () => Close(false));
        _panel = new(new(600, 570), new Thing("Text", new Box(500, 150, 0, 100), _text), _goOn.Thing, _giveUp.Thing);
        Body.Add(_panel);
    }

    public override void OnEscape()
    {
        if (_giveUp.Thing.Active) Close();
    }

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Message message) return;
        _panel.Show(message.Title, message.Theme);
        (_text.Text, _goOn.Text, _giveUp.Text) = (message.Text, message.GoOn, message.GiveUp ?? "");
        _giveUp.Thing.Active = message.GiveUp is not null;
        World.Sounds.Play(message.Sound);
    }
}
