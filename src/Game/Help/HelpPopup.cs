using System.Runtime.InteropServices;
using Tarnwick;

namespace Custom;

/// <summary>Answers what players ask most.</summary>
public sealed class HelpPopup : BasePopupHandler<IReadOnlyList<Question>>
{
    /// <summary>Told of a single question, it answers that.</summary>
    public static readonly PopupKind<IReadOnlyList<Question>, object> Kind = new(nameof(HelpPopup), () => new HelpPopup());

    private const float RowHeight = 82;

    private readonly Thing _questions = new("Questions", Box.Fill(12), new Column(gap: 8));
    private readonly Thing _answer;
    private readonly Image _picture = new() { Shape = ImageShape.Whole };
    private readonly Label _title = new("", 40, GameText.OnCream) { Shrinks = true };
    private readonly Label _words = new("", 32, GameText.OnCream);

    private HelpPopup()
    {
        foreach (var question in Question.All) _questions.Add(Row(question));
        _answer = new("Answer", Box.Fill())
        {
            new Thing("Picture", Box.Top(190, 190, y: 26), _picture),
            new Thing("Title", Box.Top(510, 56, y: 226), _title),
            new Thing("Words", Box.Top(510, 230, y: 272), _words),
            new TextButton(ButtonStyle.Blue, "Back", Box.Bottom(250, 92, y: 22), () => Show(null)),
        };
        Body.Add(new Thing("Hedgehog", new Box(230, 230, 0, 500), new Image("companion_hedgehog") { Shape = ImageShape.Whole }));
        Body.Add(new Panel(new(630, (RowHeight + 8) * Question.All.Count + 176),
            new Thing("Field", Box.Top(570, (RowHeight + 8) * Question.All.Count + 16, y: 84), new Image("panel_inner")) { _questions, _answer },
            new Thing("Version", Box.Bottom(540, 32, y: 36), new Label($"Version {Platform.Version} for {RuntimeInformation.RuntimeIdentifier}", 24, GameText.OnCream)))
        {
            Title = "Can we help?",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    public override void OnEscape()
    {
        if (_answer.Active) Show(null);
        else base.OnEscape();
    }

    protected override void OnOpen(IReadOnlyList<Question> questions) => Show(questions is [var question] ? question : null);

    private Thing Row(Question question) => new(question.Title, new Box(546, RowHeight), new Image("list_row"), new CustomButton(() => Show(question)))
    {
        new Thing("Words", Box.Left(450, 50, x: 28), new Label(question.Title, 32, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        new Thing("Arrow", Box.Right(34, 34, x: 22), new Image("next") { Shape = ImageShape.Whole, TakesTouches = false }),
    };

    /// <param name="question">All of them if null.</param>
    private void Show(Question? question)
    {
        (_questions.Active, _answer.Active) = (question is null, question is not null);
        if (question is null) return;
        _picture.Picture = World.Pictures[question.Picture];
        (_title.Text, _words.Text) = (question.Title, question.Answer);
    }
}
