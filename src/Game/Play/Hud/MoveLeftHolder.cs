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

    public MoveLeftHolder(float x, float y) : base("Moves", new Box(148, 152, x, y))
    {
        _counter = new("Number", new Box(124, 76, 0, 8), _number);
        Add(_badge);
        Add(_counter, new Thing("Word", new Box(124, 36, 0, -36), _word));
    }

    public void SetupTheme(Theme theme)
    {
        _badge.Picture = World.Pictures[theme.Moves];
        _number.Style = _word.Style = theme.OnTitle;
    }

    public void Show(int moves)
    {
        if (moves == _shown) return;
        _shown = moves;
        _number.Text = moves.ToString(CultureInfo.CurrentCulture);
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
