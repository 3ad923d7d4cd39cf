using VelModule.Lynxwood;

namespace Custom;

/// <param name="Level">Its number.</param>
/// <param name="IsWon">All goals were met.</param>
/// <param name="Score">With all that the last moves have brought.</param>
/// <param name="Stars">0 to 3.</param>
public sealed record LevelResult(int Level, bool IsWon, int Score, int Stars);

/// <summary>How the level went. Answers whether the player goes on to the next.</summary>
public sealed class ResultPopup : PopupHandler
{
    public const string Name = nameof(ResultPopup);

    private const int MostStars = 3;
    private const float CountSeconds = 0.9f;
    private const float StarSeconds = 0.35f; // from star to star

    private readonly Label _title = new("", 54, GameText.OnBlue);
    private readonly Label _word = new("", 42, GameText.OnCream);
    private readonly Label _score = new("", 72, GameText.OnCream);
    private readonly Image[] _stars = [.. Enumerable.Range(0, MostStars).Select(_ => new Image("star_empty") { Shape = ImageShape.Whole })];
    private readonly Thing _next = PopupParts.Button(new("Next", 50, GameText.OnGreen), "button_green", -150, () => PopupManager.Close(true));

    public static Thing Build()
    {
        var popup = new ResultPopup();
        var stars = popup._stars.Select((star, place) => new Thing("Star", new Box(150, 150, 165 * (place - 1), place == 1 ? 180 : 150), star) { Angle = 10 * (1 - place) });
        return PopupParts.Popup(Name, popup, popup._title, height: 740,
        [
            .. stars,
            new Thing("Word", new Box(480, 50, 0, 45), popup._word),
            new Thing("Score", new Box(480, 80, 0, -20), popup._score),
            popup._next,
            PopupParts.Button(new("Again", 50, GameText.OnBlue), "button_blue", -270, () => PopupManager.Close(false)),
        ]);
    }

    protected override void OnWillEnter(object? param)
    {
        if (param is not LevelResult result) return;
        _title.Write($"Level {result.Level}");
        _word.Text = result.IsWon ? "Score" : "Level failed";
        _score.Write($"{0:N0}");
        _next.Active = result.IsWon;
        World.Sounds.Play(result.IsWon ? "sfx_clearpopup" : "fail");
    }

    protected override void OnDidEnter(object? param)
    {
        if (param is not LevelResult result) return;
        Thing.Run(0, result.Score, CountSeconds, score => _score.Write($"{(int)score:N0}"));
        for (var i = 0; result.IsWon && i < result.Stars; i++) Light(i).Forget();
    }

    private async Task Light(int place)
    {
        await Wait.Seconds(StarSeconds * (place + 1), WhileLive);
        _stars[place].Picture = World.Pictures["star_full"];
        _ = _stars[place].Thing.PunchScale(new(0.5f), 0.5f, swings: 3);
        World.Sounds.Play($"star_get{place + 1}");
    }
}
