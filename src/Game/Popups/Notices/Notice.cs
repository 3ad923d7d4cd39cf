namespace Custom;

/// <summary>Something that the player is told or asked in a popup of its own.</summary>
/// <param name="Name">Of the popup.</param>
/// <param name="Picture">Who tells it.</param>
/// <param name="Title">On the ribbon.</param>
/// <param name="Text">One or two lines.</param>
/// <param name="GoOn">The green button. It answers true.</param>
/// <param name="Other">The blue one, if there is a choice. It answers false.</param>
public sealed record Notice(string Name, string Picture, string Title, string Text, string GoOn = "OK", string? Other = null)
{
    public static readonly Notice Exit = new("ExitPopup", "mascot_wave", "Leaving?", "Your orchard will wait for you.", "Stay", "Quit")
    {
        Answered = goesOn => { if (!goesOn) World.Current.App.Quit(); },
    };

    public static readonly Notice NoConnection = new("NoConnectionPopup", "mascot_sleep", "No connection", "Please check your internet\nand try again.");
    public static readonly Notice NoVideo = new("NoVideoPopup", "mascot_think", "No video", "There is none right now.\nPlease try again later.");
    public static readonly Notice BuyFail = new("BuyFailPopup", "mascot_worried", "Not bought", "Something went wrong.\nYou have paid nothing.");
    public static readonly Notice BuySuccess = new("BuySuccessPopup", "mascot_cheer", "Thank you!", "Enjoy your new treasures.");
    public static readonly Notice WorkFail = new("WorkFailPopup", "mascot_think", "Not yet", "You need more coins for this.");

    public static readonly IReadOnlyList<Notice> All = [Exit, NoConnection, NoVideo, BuyFail, BuySuccess, WorkFail];

    /// <summary>What the popup does itself on an answer, whoever has opened it.</summary>
    public Action<bool>? Answered { get; init; }

    /// <summary>Answers nothing when it is just closed.</summary>
    public PopupKind<object?, bool?> Kind => new(Name, () => new NoticePopup(this));
}
