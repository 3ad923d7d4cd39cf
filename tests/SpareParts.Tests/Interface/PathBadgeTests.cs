using Custom;
using VelModule.Badge;

namespace Coppermere.SpareParts.Tests;

public sealed class PathBadgeTests
{
    [Test]
    public void Badge_counts_everything_below_its_paths()
    {
        using var game = new GameScreen();
        foreach (var path in (string[])["team/a", "team/b", "events/spin/free", "events/other"]) BadgeManager.Instance.AddBadge(BadgeType.RedDot, path);
        var badge = new PathBadge(BadgeType.RedDot, "team", "events/spin");
        game.World.Scenes.Active.Root.Add(new Thing("Canvas", new Canvas()) { badge });
        game.Step(60);
        var number = badge.Thing.FindBelow<Label>()!;
        Assert.That(number.Text, Is.EqualTo("3"));

        BadgeManager.Instance.RemoveBadge(BadgeType.RedDot, "team");
        BadgeManager.Instance.UpdateAllBadges();
        Assert.That(number.Text, Is.EqualTo("1"), "updated at once");
        badge.SetBadgePath(BadgeType.RedDot, BadgeSize.MediumWithExclamationMark, isShownCount: false, "events");
        game.Step();
        Assert.That((badge.GetCount(), number.Text), Is.EqualTo((2, "!")));
        badge.Clear();
        game.Step();
        Assert.That(number.Text, Is.Empty);
    }
}
