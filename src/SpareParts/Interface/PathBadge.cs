using VelModule.Badge;

namespace Custom;

/// <summary>A badge for all that waits at some paths, or below them. It can also show a sign instead of the number.</summary>
public sealed class PathBadge : Badge
{
    private readonly Waiting _waiting;
    private string? _sign;

    public PathBadge(BadgeType type, params IReadOnlyList<string> paths) : this(new Waiting()) =>
        SetBadgePath(type, BadgeSize.Medium, isShownCount: true, paths);

    private PathBadge(Waiting waiting) : base(() => waiting.Count()) => _waiting = waiting;

    /// <summary>Stands for other paths from now on.</summary>
    public void SetBadgePath(BadgeType type, BadgeSize size, bool isShownCount, params IReadOnlyList<string> paths)
    {
        _waiting.Count = () => paths.Sum(path => BadgeManager.Instance.GetLastNodesCount(type, path));
        _sign = isShownCount ? null : size == BadgeSize.MediumWithExclamationMark ? "!" : "";
        if (IsLive) UpdateBadge();
    }

    /// <summary>Stands for nothing any more.</summary>
    public void Clear()
    {
        _waiting.Count = () => 0;
        if (IsLive) UpdateBadge();
    }

    public int GetCount() => _waiting.Count();

    protected override void Write(Label number, int count)
    {
        if (_sign is null) base.Write(number, count);
        else number.Text = _sign;
    }

    private sealed class Waiting
    {
        public Func<int> Count { get; set; } = () => 0;
    }
}
