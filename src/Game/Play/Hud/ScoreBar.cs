namespace Custom;

/// <summary>The score on its way to the stars.</summary>
public sealed class ScoreBar : Part
{
    private const float Width = 348;
    private const float Inside = Width - 14;
    private const float LeastFill = 28; // narrower, its round ends would meet
    private const float StarSize = 52;
    private const float ScoreWidth = 90;
    private const float Seconds = 0.5f;

    private readonly Thing _fill = new("Fill", Box.Left(LeastFill, 24, x: 7), new Image("gauge_fill") { TakesTouches = false });
    private readonly Label _score = new("", 26, GameText.OnBoard) { Align = Align.Left };
    private readonly List<Image> _stars = [];
    private IReadOnlyList<int> _scores = [];
    private int _lit;

    public ScoreBar(float x, float y) : base("Gauge", new Box(Width, 38, x, y))
    {
        _fill.Box!.Pivot = new(0, 0.5f); // it grows to the right
        Add(new Image("gauge_back") { TakesTouches = false });
        Add(_fill, new Thing("Score", Box.Left(ScoreWidth, 34), _score));
    }

    /// <param name="scores">That light the stars, in their order.</param>
    public void Open(IReadOnlyList<int> scores)
    {
        (_scores, _lit) = (scores, 0);
        while (_stars.Count < scores.Count) AddStar();
        for (var i = 0; i < _stars.Count; i++)
        {
            _stars[i].Picture = World.Pictures["star_empty"];
            _stars[i].Thing.Box!.Offset = new(PlaceOf(scores[i]), 2);
        }

        World.Motions.Stop(_fill);
        _fill.Active = false;
        _score.Text = "0";
        var firstStar = PlaceOf(scores[0]);
        var left = firstStar > ScoreWidth + StarSize / 2 ? 16 : firstStar + StarSize / 2; // beside the first star
        _score.Thing.Box!.Offset = new(left + ScoreWidth / 2, 1);
    }

    public void Show(int score)
    {
        if (score <= 0) return;
        _score.Write($"{score:N0}");
        World.Motions.Stop(_fill);
        var from = _fill.Active ? _fill.Box!.Size.X : LeastFill;
        _fill.Active = true;
        _fill.Run(from, LeastFill + (Inside - LeastFill) * ShareOf(score), Seconds, width => _fill.Box!.Size = new(width, 24));
        for (; _lit < _scores.Count && score >= _scores[_lit]; _lit++) Light(_stars[_lit]);
    }

    /// <summary>Of a star, from the left end.</summary>
    private float PlaceOf(int score) => StarSize / 2 + (Width - StarSize) * ShareOf(score);

    /// <summary>Of the way to the last star.</summary>
    private float ShareOf(int score) => _scores is [.., > 0 and var last] ? Math.Min(1, (float)score / last) : 1;

    private void AddStar()
    {
        var star = new Image("star_empty") { TakesTouches = false, Shape = ImageShape.Whole };
        _stars.Add(star);
        Thing.Add(new Thing("Star", Box.Left(StarSize, StarSize), star));
    }

    private void Light(Image star)
    {
        star.Picture = World.Pictures["star_full"];
        World.Motions.Stop(star.Thing);
        star.Thing.Scale = Vector2.One;
        star.Thing.PunchScale(new(0.6f), 0.5f, swings: 3);
        World.Sounds.Play("star_progress");
    }
}
