using Custom;
using Tarnwick;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Asks the player for consent. Both answers are equally easy, and the back key means no.</summary>
public sealed class ConsentPopup : BasePopupHandler<string>
{
    /// <summary>The popup's parameter is the translation key of the question.</summary>
    public static readonly PopupKind<string, bool?> Kind = new(nameof(ConsentPopup), () => new ConsentPopup());

    public override void OnEscape() => Close(false);

    protected override void OnOpen(string question)
    {
        Body.Add(Page("QuestionTitle",
            new Thing("Field", new Box(Width, 300), new Image("panel_inner"))
            {
                new Thing("Mascot", new Box(252, 278), new Image("mascot_read")),
                new Thing("Heart", Box.TopLeft(84, 84, 32, 26), new Image("heart_message") { Shape = ImageShape.Fitted }),
                new Thing("Shield", Box.TopRight(92, 92, 30, 18), new Image("privacy") { Shape = ImageShape.Fitted }),
            },
            Text(question, 36),
            Line("check", "SameGame"),
            Line("check", "CanChange"),
            Buttons(Button(ButtonStyle.Blue, "No", () => Close(false)), Button(ButtonStyle.Blue, "Yes", () => Close(true))),
            Link("Details", () => ReadDetails(question).Forget())));
    }

    /// <summary>Opens the privacy page. If the player answers the question there, this popup closes with the same answer.</summary>
    private async Task ReadDetails(string question)
    {
        await PrivacyPopup.Kind.Show();
        if (AnswerTo(question) is { } isAgreed) Close(isAgreed);
    }

    private static bool? AnswerTo(string question) => question switch
    {
        "MayCount" when Platform.IsShownTOSAgreed => Platform.IsTOSAgreed,
        "MayRemember" when Platform.IsShownTargetingAdsAgreed => Platform.IsTargetingAdsAgreed,
        _ => null,
    };
}
