using VelModule.Badge;

namespace Custom;

/// <summary>A red dot on the upper right corner of a button: so much waits behind it. Without anything it can't be seen.</summary>
public sealed class Badge : Part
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

    /// <summary>For what has a badge at one of these paths, or below.</summary>
    public Badge(BadgeType type, params IReadOnlyList<string> paths) : this(() => paths.Sum(path => BadgeManager.Instance.GetLastNodesCount(type, path)))
    {
    }

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) Look();
    }

    /// <summary>At once, for who knows that it has changed.</summary>
    public void Look()
    {
        _nextLook = Clock.Now + BetweenLooks;
        var count = _count();
        _dot.Enabled = count > 0;
        if (count > 0) _number.Write($"{count}");
        else _number.Text = "";
    }
}
