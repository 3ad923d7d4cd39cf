using VelModule.Badge;

namespace Custom;

/// <summary>A red dot on the upper right corner of a button: so much waits behind it. Without anything it can't be seen.</summary>
public class Badge : Part
{
    private const float Width = 40;
    private const float Height = 42;
    private const float BetweenLooks = 0.3f; // seconds

    private readonly Func<int> _count;
    private readonly Image _dot = new("badge_red") { TakesTouches = false };
    private readonly Label _number = new("", 28, GameText.OnRed) { Shrinks = true };
    private double _nextLook;

    /// <param name="count">Asked now and then.</param>
    public Badge(Func<int> count) : base("Badge", Box.TopRight(Width, Height, -12, -14))
    {
        _count = count;
        Add(_dot);
        Add(new Thing("Number", Box.Fill(0, 4, 0, 0), _number));
    }

    /// <summary>Looks at once, for who knows that it has changed.</summary>
    public void UpdateBadge()
    {
        _nextLook = Clock.Now + BetweenLooks;
        var count = _count();
        _dot.Enabled = count > 0;
        if (count > 0) Write(_number, count);
        else _number.Text = "";
    }

    /// <summary>What it says as long as something waits.</summary>
    protected virtual void Write(Label number, int count) => number.Write($"{count}");

    protected override void OnEnabled() => BadgeManager.Instance.Changed += UpdateBadge;

    protected override void OnDisabled() => BadgeManager.Instance.Changed -= UpdateBadge;

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) UpdateBadge();
    }
}
