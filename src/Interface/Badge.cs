using VelModule.Badge;

namespace Custom;

/// <summary>Red dot on the upper right corner of a button, with the number of new things that a click would show. Hidden if there are none.</summary>
public class Badge : Part
{
    private const float Width = 40;
    private const float Height = 42;
    private const float UpdateInterval = 0.3f; // seconds between two updates of the number

    private readonly Func<int> _count;
    private readonly Image _dot = new("badge_red") { TakesTouches = false };
    private readonly Label _number = new("", 28, GameText.OnRed) { Shrinks = true };
    private double _nextUpdate;

    /// <param name="count">Returns the number to show. Called about three times a second.</param>
    public Badge(Func<int> count) : base("Badge", Box.TopRight(Width, Height, -12, -14))
    {
        _count = count;
        Add(_dot);
        Add(new Thing("Number", Box.Fill(0, 4, 0, 0), _number));
    }

    /// <summary>Updates the number now instead of at the next check.</summary>
    public void UpdateBadge()
    {
        _nextUpdate = Clock.Now + UpdateInterval;
        var count = _count();
        _dot.Enabled = count > 0;
        if (count > 0) Write(_number, count);
        else _number.Text = "";
    }

    protected virtual void Write(Label number, int count) => number.Write($"{count}");

    protected override void OnEnabled() => BadgeManager.Instance.Changed += UpdateBadge;

    protected override void OnDisabled() => BadgeManager.Instance.Changed -= UpdateBadge;

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextUpdate) UpdateBadge();
    }
}
