using System.Globalization;

namespace Custom;

/// <summary>The moves that are left. They throb when only a few are.</summary>
public sealed class MoveLeftHolder : Part
{
    private const int LowMoves = 5;

    private readonly Image _badge = new() { TakesTouches = false };
    private readonly Label _number = new("", 72);
    private readonly Label _word = new("Moves", 30);
    private readonly Thing _counter;
    private Motion? _lowMoveTween;
    private int? _shown;
    private int _moves;
    private int _coming; // of them

    public MoveLeftHolder() : base("Moves", new Box(148, 152))
    {
        _counter = new("Number", new Box(124, 76, 0, 8), _number);
        Add(_badge);
        Add(_counter, new Thing("Word", new Box(124, 36, 0, -36), _word));
    }

    public void SetupTheme(Theme theme)
    {
        _coming = 0;
        _badge.Picture = World.Pictures[theme.Moves];
        _number.Style = _word.Style = theme.OnTitle;
    }

    /// <summary>A present: these moves don't count here until they have flown in.</summary>
    public void Expect(int moves)
    {
        _coming = moves;
        Show(_moves);
    }

    /// <summary>What is expected comes, out of the middle of the screen.</summary>
    public async Task FlyIn()
    {
        var present = new Thing("Present", new Box(300, 140), new SortGroup { Order = 1 }, new Label($"+{_coming}", 130, GameText.OnGreen));
        Thing.Add(present);
        present.WorldPosition = Vector2.Zero;
        await present.CustomEnlarge(0.35f);
        _ = present.ScaleTo(0.5f, 0.5f).With(Ease.InQuad);
        await present.SlideTo(Vector2.Zero, 0.5f).With(Ease.InQuad);
        present.Destroy();
        Expect(0);
        Landing.Show(Thing);
    }

    public void Show(int moves)
    {
        _moves = moves;
        moves = Math.Max(0, moves - _coming);
        if (moves == _shown) return;
        _shown = moves;
        _number.Text = moves.ToString(CultureInfo.CurrentCulture);
        _word.Text = moves == 1 ? "Move" : "Moves";
        if (moves is < 1 or > LowMoves) StopLowMoveAnim();
        else _lowMoveTween ??= _counter.ScaleTo(1.3f, 0.5f).With(Ease.Linear).Repeat(-1, back: true);
    }

    private void StopLowMoveAnim()
    {
        _lowMoveTween?.Stop();
        _lowMoveTween = null;
        _counter.Scale = Vector2.One;
    }
}
