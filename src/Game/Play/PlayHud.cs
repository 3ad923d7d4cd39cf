using System.Globalization;

namespace Custom;

/// <summary>What stands around the board while a level is played.</summary>
public sealed class PlayHud
{
    private const float ScreenHeight = 1280;
    private const float GaugeWidth = 326;
    private const float LeastGauge = 28; // narrower, its round ends would meet
    private const float GoalWidth = 112;
    private const int LowMoves = 5;

    private readonly Label _level = new("", 46, GameText.OnBlue);
    private readonly Label _moves = new("", 62, GameText.OnBlue);
    private readonly Thing _movesNumber;
    private readonly Box _gauge = Box.Left(LeastGauge, 24, x: 7);
    private readonly Thing _goals = new("Goals", new Box(360, 90, -6, 502), new Row(gap: 6));
    private readonly Thing _stars = new("Stars", new Box(GaugeWidth, 40, -6, 440));
    private Motion? _pulse;

    public PlayHud()
    {
        _movesNumber = new("Number", new Box(120, 70, 0, 6), _moves);
        Thing = new("Hud", new Canvas { SortingLayer = "Canvas" })
        {
            new Thing("Mascot", Box.TopRight(185, 222, -22, 36), Back("mascot")),
            new Thing("Panel", new Box(390, 184, -6, 484), Back("panel")),
            new Thing("Title", new Box(276, 100, -6, 586), Back("ribbon_title_normal")) { new Thing("Text", Box.Fill(0, 9, 0, 0), _level) },
            new Thing("Gauge", new Box(GaugeWidth + 14, 38, -6, 440), Back("gauge_back")) { new Thing("Fill", _gauge, Back("gauge_fill")) },
            _stars,
            _goals,
            new Thing("Moves", new Box(148, 152, -271, 486), Back("moves"))
            {
                _movesNumber,
                new Thing("Word", new Box(120, 34, 0, -34), new Label("Moves", 27, GameText.OnBlue)),
            },
        };
    }

    public Thing Thing { get; }

    /// <summary>Makes room for the goals of the next level.</summary>
    public void Clear()
    {
        foreach (var goal in _goals.Children.ToArray()) goal.DestroyNow();
    }

    /// <summary>Fills the panel for a level.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="stars">The scores that light them.</param>
    public void Open(int level, IReadOnlyList<int> stars)
    {
        _level.Write($"Level {level}");
        foreach (var star in _stars.Children.ToArray()) star.DestroyNow();
        for (var i = 0; i < stars.Count; i++)
        {
            var share = stars[^1] > 0 ? (float)stars[i] / stars[^1] : 1;
            _stars.Add(new Thing("Star", Box.Left(46, 46, x: share * (GaugeWidth - 34) - 6), new Image("star_empty")));
        }
        ShowScore(0, stars);
    }

    /// <summary>A place for the view of one more goal.</summary>
    public Thing AddGoal()
    {
        var place = new Thing("Goal", new Box(GoalWidth, 84), Back("panel_inner"));
        var view = new Thing("View", new Box(0, 0, -4, 2)) { Scale = new(0.92f) };
        place.Add(view);
        _goals.Add(place);
        return view;
    }

    public void ShowMoves(int moves)
    {
        _moves.Text = moves.ToString(CultureInfo.CurrentCulture);
        if (moves is > 0 and <= LowMoves) _pulse ??= _movesNumber.ScaleTo(1.3f, 0.5f).With(Ease.InOutSine).Repeat(-1, back: true);
        else StopPulse();
    }

    public void ShowScore(int score, IReadOnlyList<int> stars)
    {
        var share = stars[^1] > 0 ? Math.Min(1, (float)score / stars[^1]) : 0;
        _gauge.Size = _gauge.Size with { X = LeastGauge + (GaugeWidth - LeastGauge) * share };
        for (var i = 0; i < stars.Count; i++)
        {
            if (score < stars[i] || _stars.Children[i].Find<Image>() is not { } star || star.Picture?.Name != "star_empty") continue;
            if (score == 0) continue;
            star.Picture = Thing.World.Pictures["star_full"];
            _ = _stars.Children[i].PunchScale(new(0.5f), 0.5f);
            Thing.World.Sounds.Play("star_progress");
        }
    }

    private void StopPulse()
    {
        _pulse?.Stop();
        _pulse = null;
        _movesNumber.Scale = Vector2.One;
    }

    // Pieces lie above what is painted here, and letters above both.
    private static Image Back(string picture) => new(picture) { SortingLayer = "Background", TakesTouches = false };
}
