using System.Runtime.InteropServices;
using Tarnwick;

namespace Custom;

/// <summary>Answers to frequent questions.</summary>
public sealed class HelpPopup : BasePopupHandler<IReadOnlyList<Question>>
{
    /// <summary>The popup's parameter is the list of questions. With a single question, its answer opens immediately.</summary>
    public static readonly PopupKind<IReadOnlyList<Question>, object> Kind = new(nameof(HelpPopup), () => new HelpPopup());

    private const float RowHeight = 72;
    private const float Gap = 8;

    private readonly Thing _questions = new("Questions", Box.Fill(12), new Column(Gap));
    private readonly Thing _answer;
    private readonly Image _picture = new() { Shape = ImageShape.Fitted };
    private readonly Label _title = new("", 40, GameText.OnCream) { Shrinks = true };
    private readonly Label _text = new("", 32, GameText.OnCream);

    private HelpPopup()
    {
        foreach (var question in Question.All) _questions.Add(Row(question.Title, "next", () => Show(question)));
        _questions.Add(Row("Write to us", "item_mail", Help.ShowContact));
        var height = (RowHeight + Gap) * _questions.Children.Count + 16;
        _answer = new("Answer", Box.Fill())
        {
            new Thing("Picture", Box.Top(190, 190, y: 26), _picture),
            new Thing("Title", Box.Top(510, 56, y: 226), _title),
            new Thing("Text", Box.Top(510, 230, y: 272), _text),
            new TextButton(ButtonStyle.Blue, "Back", Box.Bottom(250, 92, y: 22), () => Show(null)),
        };
        Body.Add(new Thing("Hedgehog", new Box(230, 230, 0, 520), new Image("companion_hedgehog") { Shape = ImageShape.Fitted }));
        Body.Add(new Panel(new(630, height + 160, 0, -30),
            new Thing("Field", Box.Top(570, height, y: 84), new Image("panel_inner")) { _questions, _answer },
            new Thing("Version", Box.Bottom(540, 32, y: 36),
                new Label($"Version {Platform.Version} for {RuntimeInformation.RuntimeIdentifier}", 24, GameText.OnCream)))
        {
            Title = "Can we help?",
            CloseAction = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    public override void OnEscape()
    {
        if (_answer.Active) Show(null);
        else base.OnEscape();
    }

    protected override void OnOpen(IReadOnlyList<Question> questions) => Show(questions is [var question] ? question : null);

    private static Thing Row(string title, string picture, Action clicked) =>
        new(title, new Box(546, RowHeight), new Image("list_row"), new CustomButton(clicked))
    {
        new Thing("Title", Box.Left(450, 50, x: 28), new Label(title, 32, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        new Thing("Arrow", Box.Right(40, 40, x: 20), new Image(picture) { Shape = ImageShape.Fitted, TakesTouches = false }),
    };

    /// <param name="question">Question to answer; null shows the list.</param>
    private void Show(Question? question)
    {
        (_questions.Active, _answer.Active) = (question is null, question is not null);
        if (question is null)
        {
            // Returns the keyboard focus to the row of the question that was open. Otherwise the row at the position of "Back" would get it.
            if (Focus.Button is not null) Focus.Enter();
            return;
        }
        Focus.FirstButton = _questions.Child(question.Title)!.Find<Button>();
        _picture.Picture = World.Pictures[question.Picture];
        (_title.Text, _text.Text) = (question.Title, question.Answer);
    }
}
