using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Shows a message that the player can only confirm.</summary>
public sealed class TranslatedNotice : BasePopupHandler<TranslatedNotice.NoticeText>
{
    /// <summary>Opens the message. The result is true if the player has confirmed it, or false if something else has closed it.</summary>
    public static readonly PopupKind<NoticeText, bool> Kind = new(nameof(TranslatedNotice), () => new TranslatedNotice());

    public override void OnEscape() => Close(true);

    protected override void OnOpen(NoticeText notice)
    {
        Body.Add(Page($"{notice.Name}Title",
            new Thing("Mascot", new Box(226, 249), new Image(notice.Picture)),
            Text($"{notice.Name}Text"),
            Button(ButtonStyle.Green, notice.Button, () => Close(true)).Thing));
    }

    /// <param name="Name">Prefix of the translation keys.</param>
    /// <param name="Picture">Name of the mascot's picture.</param>
    /// <param name="Button">Translation key of the text on the button.</param>
    public sealed record NoticeText(string Name, string Picture, string Button = "Ok")
    {
        public static readonly NoticeText Failed = new("Fail", "mascot_sad");
        public static readonly NoticeText Deleted = new("Complete", "mascot_wave");
        public static readonly NoticeText Expired = new("Expired", "mascot_sleep", "Quit");
    }
}
