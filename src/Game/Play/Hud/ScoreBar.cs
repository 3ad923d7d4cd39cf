namespace Custom;

/// <summary>Progress bar for the score, with the stars that it earns.</summary>
public sealed class ScoreBar : Part
{
    private const float Width = 348;
    private const float StarSize = 52;
    private const float ScoreWidth = 90;
    private const float MinGap = StarSize / (Width - StarSize); // minimum distance between two stars, as a fraction of the bar

    private readonly Gauge _gauge = new(new(Width, 38));
    private readonly Label _score = new("", 26, GameText.OnBoard) { Align = Align.Left };
    private readonly List<Image> _stars = [];
    private IReadOnlyList<int> _scores = [];
    private float[] _shares = []; // positions of the stars, from 0 to 1
    private int _litStars;

    public ScoreBar(float x, float y) : base("Score", new Box(Width, 38, x, y))
    {
        Add(_gauge.Thing, new Thing("Score", Box.Left(ScoreWidth, 34), _score));
    }

    /// <summary>Raised when a tester clicks a star. The argument is its number, from 1.</summary>
    public event Action<int>? StarPressed;

    /// <param name="scores">Scores that earn the stars, in ascending order.</param>
    public void Open(IReadOnlyList<int> scores, Theme theme)
    {
        _score.Style = theme.FontOutline;
        (_scores, _shares, _litStars) = (scores, Spread(scores), 0);
        while (_stars.Count < scores.Count) AddStar();
        for (var i = 0; i < _stars.Count; i++) _stars[i].Thing.Active = i < scores.Count;
        for (var i = 0; i < scores.Count; i++)
        {
            _stars[i].Picture = World.Pictures["star_empty"];
            _stars[i].Thing.Box!.Offset = new(GetX(_shares[i]), 2);
            if (Define.IsTesting) MakeClickable(i + 1);
        }

        _gauge.UpdateGauge(0, instant: true);
        _score.Text = "0";
        var firstStar = GetX(_shares.FirstOrDefault());
        // The score is to the left of the first star if there is room for it, otherwise to the right.
        var left = firstStar > ScoreWidth + StarSize / 2 ? 16 : firstStar + StarSize / 2;
        _score.Thing.Box!.Offset = new(left + ScoreWidth / 2, 1);
    }

    public void Show(int score)
    {
        if (score <= 0) return;
        _score.Write($"{score:N0}");
        _gauge.UpdateGauge(GetFraction(score));
        for (; _litStars < _scores.Count && score >= _scores[_litStars]; _litStars++) Light(_stars[_litStars]);
    }

    /// <summary>Converts a fraction of the bar to a distance from the left end.</summary>
    private static float GetX(float share) => StarSize / 2 + (Width - StarSize) * share;

    // Places the stars in proportion to their scores, but without overlap.
    private static float[] Spread(IReadOnlyList<int> scores)
    {
        var shares = scores.Select(score => (float)score / scores[^1]).ToArray();
        for (var i = 1; i < shares.Length; i++) shares[i] = Math.Max(shares[i], shares[i - 1] + MinGap);
        if (shares.Length > 0) shares[^1] = 1;
        for (var i = shares.Length - 2; i >= 0; i--) shares[i] = Math.Min(shares[i], shares[i + 1] - MinGap);
        return shares;
    }

    /// <summary>Returns the fraction of the bar to fill. It reaches each star exactly when the star is earned.</summary>
    private float GetFraction(int score)
    {
        var (share, reached) = (0f, 0);
        for (var i = 0; i < _scores.Count; i++)
        {
            if (score < _scores[i]) return float.Lerp(share, _shares[i], (float)(score - reached) / (_scores[i] - reached));
            (share, reached) = (_shares[i], _scores[i]);
        }
        return 1;
    }

    private void AddStar()
    {
        var star = new Image("star_empty") { TakesTouches = false, Shape = ImageShape.Fitted };
        _stars.Add(star);
        Thing.Add(new Thing("Star", Box.Left(StarSize, StarSize), star));
    }

    // Lets testers click the star. Called for every level, because the player may have become a tester since the last one.
    private void MakeClickable(int number)
    {
        var star = _stars[number - 1];
        if (star.TakesTouches) return;
        star.TakesTouches = true;
        star.Thing.Add(new Button(() => StarPressed?.Invoke(number)));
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
