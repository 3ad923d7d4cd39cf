using System.Globalization;

namespace Custom;

/// <summary>The counter for remaining moves. It pulses when only a few are left.</summary>
public sealed class MoveLeftHolder : Part
{
    private const int LowMoves = 5;

    private readonly Image _badge = new() { TakesTouches = false };
    private readonly Label _number = new("", 72);
    private readonly Label _label = new("Moves", 30);
    private readonly Thing _counter;
    private Motion? _lowMoveTween;
    private int? _shown;
    private int _moves;
    private int _heldBack; // added moves that the counter doesn't include yet

    public MoveLeftHolder() : base("Moves", new Box(148, 152))
    {
        _counter = new("Number", new Box(124, 76, 0, 8), _number);
        Add(_badge);
        Add(_counter, new Thing("Label", new Box(124, 36, 0, -36), _label));
    }

    public void SetupTheme(Theme theme)
    {
        _heldBack = 0;
        _badge.Picture = World.Pictures[theme.Moves];
        _number.Style = _label.Style = theme.OnTitle;
    }

    /// <summary>Leaves added moves out of the count until they have flown in.</summary>
    public void HoldBack(int moves)
    {
        _heldBack = moves;
        Show(_moves);
    }

    /// <summary>Makes the added moves fly in from the center of the screen.</summary>
    public async Task FlyIn()
    {
        var addedMoves = new Thing("AddedMoves", new Box(300, 140), new SortGroup { Order = 1 }, new Label($"+{_heldBack}", 130, GameText.OnGreen));
        Thing.Add(addedMoves);
        addedMoves.WorldPosition = Vector2.Zero;
        await addedMoves.CustomEnlarge(0.35f);
        _ = addedMoves.ScaleTo(0.5f, 0.5f).With(Ease.InQuad);
        await addedMoves.SlideTo(Vector2.Zero, 0.5f).With(Ease.InQuad);
        addedMoves.Destroy();
        HoldBack(0);
        Landing.Show(Thing, Thing.Scale.X); // the layout has scaled the counter
    }

    public void Show(int moves)
    {
        _moves = moves;
        moves = Math.Max(0, moves - _heldBack);
        if (moves == _shown) return;
        _shown = moves;
        _number.Text = moves.ToString(CultureInfo.CurrentCulture);
        _label.Text = moves == 1 ? "Move" : "Moves";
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
