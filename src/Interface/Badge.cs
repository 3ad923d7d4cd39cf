using VelModule.Badge;

namespace Custom;

/// <summary>A red dot on the upper right corner of a button: so much waits behind it. Without anything it can't be seen.</summary>
public sealed class Badge : Part
{
    private const float Width = 40;
    private const float Height = 42;
    private const float BetweenLooks = 0.3f; // seconds

    private Func<int> _count;
    private string? _sign; // in place of the number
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
    public Badge(BadgeType type, params IReadOnlyList<string> paths) : this(() => 0) => SetBadgePath(type, BadgeSize.Medium, isShownCount: true, paths);

    /// <summary>Stands for other paths from now on.</summary>
    public void SetBadgePath(BadgeType type, BadgeSize size, bool isShownCount, params IReadOnlyList<string> paths)
    {
        _count = () => paths.Sum(path => BadgeManager.Instance.GetLastNodesCount(type, path));
        _sign = isShownCount ? null : size == BadgeSize.MediumWithExclamationMark ? "!" : "";
        _nextLook = 0;
    }

    /// <summary>Stands for nothing any more.</summary>
    public void Clear() => (_count, _nextLook) = (() => 0, 0);

    public int GetCount() => _count();

    /// <summary>At once, for who knows that it has changed.</summary>
    public void UpdateBadge()
    {
        _nextLook = Clock.Now + BetweenLooks;
        var count = GetCount();
        _dot.Enabled = count > 0;
        if (count > 0 && _sign is null) _number.Write($"{count}");
        else _number.Text = count > 0 ? _sign! : "";
    }

    protected override void OnEnabled() => BadgeManager.Instance.Changed += UpdateBadge;

    protected override void OnDisabled() => BadgeManager.Instance.Changed -= UpdateBadge;

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) UpdateBadge();
    }
}
