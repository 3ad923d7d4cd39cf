using VelModule.Badge;

namespace Custom;

/// <summary>Badge that counts the badges at and below some paths of the <see cref="BadgeManager"/>. It can show a fixed text instead of the number.</summary>
public sealed class PathBadge : Badge
{
    private readonly Counter _counter;
    private string? _fixedText;

    public PathBadge(BadgeType type, params IReadOnlyList<string> paths) : this(new Counter()) =>
        SetBadgePath(type, BadgeSize.Medium, isShownCount: true, paths);

    private PathBadge(Counter counter) : base(() => counter.Count()) => _counter = counter;

    public void SetBadgePath(BadgeType type, BadgeSize size, bool isShownCount, params IReadOnlyList<string> paths)
    {
        _counter.Count = () => paths.Sum(path => BadgeManager.Instance.GetLastNodesCount(type, path));
        _fixedText = isShownCount ? null : size == BadgeSize.MediumWithExclamationMark ? "!" : "";
        if (IsLive) UpdateBadge();
    }

    /// <summary>Counts nothing until new paths are set.</summary>
    public void Clear()
    {
        _counter.Count = () => 0;
        if (IsLive) UpdateBadge();
    }

    public int GetCount() => _counter.Count();

    protected override void Write(Label number, int count)
    {
        if (_fixedText is null) base.Write(number, count);
        else number.Text = _fixedText;
    }

    private sealed class Counter
    {
        public Func<int> Count { get; set; } = () => 0;
    }
}
