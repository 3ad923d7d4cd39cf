using Coppermere.Storage;
using VelModule.Badge;

namespace Coppermere.Foundation.Tests.Badges;

public sealed class BadgeManagerTests
{
    private GameLoop _loop;

    private static BadgeManager Badges => BadgeManager.Instance;

    [SetUp]
    public void Open() => _loop = new();

    [TearDown]
    public void Close() => _loop.Dispose();

    // Badge paths to add, one after another. "-" calls RemoveBadge instead, and "!" calls ClearAllBadge.
    [TestCase("events/x/free", "events/x/free events/x events", 1)]
    [TestCase("a/b a/c", "a", 2)]
    [TestCase("a/b a/c -a/b", "a", 1)]
    [TestCase("a/b -a/b", "a", 0)]
    [TestCase("a a/b", "a", 1)]
    [TestCase("a/b a", "a", 1)]
    [TestCase("a a/b -a/b", "a", 0)]
    [TestCase("a/b/c a/b/d a/e -a/b", "a", 1)]
    [TestCase("a/b/c !a/b", "a", 1)]
    [TestCase("a/b a/c !a/b", "a", 1)]
    [TestCase("a !a/b !b", "a", 1)]
    [TestCase("a/bc", "a/b", 0)]
    [TestCase("a//b a/", "a", 0)]
    public void Badges_are_counted_at_and_below_a_path(string changes, string paths, int count)
    {
        foreach (var change in changes.Split(' '))
        {
            if (change[0] == '-') Badges.RemoveBadge(BadgeType.RedDot, change[1..]);
            else if (change[0] == '!') Badges.ClearAllBadge(BadgeType.RedDot, change[1..]);
            else Badges.AddBadge(BadgeType.RedDot, change);
        }
        Assert.That(paths.Split(' ').Select(path => Badges.GetLastNodesCount(BadgeType.RedDot, path)), Has.All.EqualTo(count));
    }

    [Test]
    public void Only_marked_badges_are_saved()
    {
        var before = Preferences.Current;
        Preferences.Current = new();
        foreach (var (path, isSaved) in new[] { ("x/1", true), ("x/2", true), ("x/3", false), ("x/2", false) })
            Badges.AddBadge(BadgeType.RedDot, path, isSaved);
        Badges.Save();
        Badges.Load();
        Assert.That((Badges.HasBadge(BadgeType.RedDot, "x/1"), Badges.GetLastNodesCount(BadgeType.RedDot, "x")), Is.EqualTo((true, 1)));

        Badges.RemoveBadge(BadgeType.RedDot, "x");
        Badges.Save();
        Badges.Load();
        Assert.That(Badges.HasBadge(BadgeType.RedDot, "x"), Is.False);
        Preferences.Current = before;
    }
}
