using VelModule.Lynxwood;

namespace Custom;

/// <summary>Something that the player is told or asked.</summary>
/// <param name="Yes">The button that answers true.</param>
/// <param name="No">The other one, if there is a choice. It is also what the back key means.</param>
public sealed record Message(string Title, string Text, string Yes, string? No = null)
{
    public static readonly Message OutOfMoves = new("Out of moves!", "So close! Keep playing\nwith 5 more moves?", "+5 moves", "Give up") { Sound = "sfx_outofmovepopup" };
    public static readonly Message TimeBomb = new("Boom!", "Give all time bombs\n5 more moves?", "+5 moves", "Give up") { Sound = "sfx_outofmovepopup" };
    public static readonly Message Quit = new("Quit level?", "What you have done here\nwill be lost.", "Quit", "Keep playing");
    public static readonly Message Damaged = new("Oh no!", "This level can't be opened.", "Try again");

    public string Sound { get; init; } = "popup";
}

/// <summary>A text and one or two buttons.</summary>
public sealed class MessagePopup : PopupHandler
{
    public const string Name = nameof(MessagePopup);

    private readonly Label _title = new("", 48, GameText.OnBlue);
    private readonly Label _text = new("", 42, GameText.OnCream);
    private readonly Label _yes = new("", 44, GameText.OnGreen);
    private readonly Label _no = new("", 44, GameText.OnBlue);
    private readonly Thing _noButton;

    private MessagePopup() => _noButton = PopupParts.Button(_no, "button_blue", -185, () => PopupManager.Close(false));

    public static Thing Build()
    {
        var popup = new MessagePopup();
        return PopupParts.Popup(Name, popup, popup._title, new(600, 540),
            new Thing("Text", new Box(500, 150, 0, 100), popup._text),
            PopupParts.Button(popup._yes, "button_green", -65, () => PopupManager.Close(true)),
            popup._noButton);
    }

    public override void OnEscape()
    {
        if (_noButton.Active) PopupManager.Close(false);
    }

    protected override void OnWillEnter(object? param)
    {
        if (param is not Message message) return;
        (_title.Text, _text.Text, _yes.Text, _no.Text) = (message.Title, message.Text, message.Yes, message.No ?? "");
        _noButton.Active = message.No is not null;
        World.Sounds.Play(message.Sound);
    }
}
