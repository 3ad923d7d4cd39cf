using VelModule.Lynxwood;

namespace Custom;

/// <param name="Level">Its number.</param>
/// <param name="IsWon">All goals were met.</param>
/// <param name="Score">With all that the last moves have brought.</param>
/// <param name="Stars">0 to 3.</param>
public sealed record LevelResult(int Level, bool IsWon, int Score, int Stars);

/// <summary>How the level went. Answers whether the player goes on.</summary>
public sealed class ResultPopup : PopupHandler
{
    private const int MostStars = 3;

    private readonly Label _title = new("", 52, GameText.OnBlue);
    private readonly Label _score = new("", 64, GameText.OnCream);
    private readonly Thing _stars = new("Stars", new Box(480, 150, 0, 120), new Row(gap: 10));
    private readonly Thing _next;

    private ResultPopup() => _next = Button("Next", "button_green", GameText.OnGreen, -130, () => PopupManager.Close(true));

    public static Thing Build()
    {
        var popup = new ResultPopup();
        var curtain = new Image(World.Current.Pictures.Plain);
        var panel = new Thing("Panel", new Box(600, 700), new Image("panel"))
        {
            new Thing("Title", Box.Top(640, 116, y: -50), new Image("ribbon_title_normal")) { new Thing("Text", Box.Fill(0, 8, 0, 0), popup._title) },
            popup._stars,
            new Thing("Score", new Box(480, 80, 0, 0), popup._score),
            popup._next,
            Button("Again", "button_blue", GameText.OnBlue, -250, () => PopupManager.Close(false)),
        };
        return new("ResultPopup", new Canvas(), popup, new DefaultAnimation(panel, curtain) { InCurtainAlpha = 0.5f })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            panel,
        };
    }

    protected override void OnWillEnter(object? param)
    {
        if (param is not LevelResult result) return;
        _title.Write($"Level {result.Level}");
        _score.Write($"{result.Score:N0}");
        _next.Active = result.IsWon;
        for (var i = 0; i < MostStars; i++)
            _stars.Add(new Thing("Star", new Box(140, 140), new Image(i < result.Stars ? "star_full" : "star_empty") { Shape = ImageShape.Whole }));
        World.Sounds.Play(result.IsWon ? "sfx_clearpopup" : "fail");
    }

    private static Thing Button(string text, string picture, TextStyle style, float y, Action clicked) =>
        new(text, new Box(320, 100, 0, y), new Image(picture), new Button(clicked)) { new Thing("Text", Box.Fill(0, 10, 0, 0), new Label(text, 46, style)) };
}
