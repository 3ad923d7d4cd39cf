using Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class BadgeViewsTests
{
    [Test]
    public void Parent_badge_counts_leaves_that_change_before_and_after_it_is_shown()
    {
        using var game = new GameScreen();
        var menu = new Menu();
        var thing = new Thing("Menu", new Box(100, 100), menu);
        menu.Gift.SetBadge(true);
        game.World.Scenes.Active.Root.Add(new Thing("Canvas", new Canvas()) { thing });
        game.Step();
        var number = thing.FindBelow<Label>()!;
        Assert.That(number.Text, Is.EqualTo("1"));
        menu.Gift.SetBadge(false);
        Assert.That(number.Text, Is.Empty);
    }

    private sealed class Menu : ParentBadgeView
    {
        public Menu() => Gift = new(this);

        public Leaf Gift { get; }

        public override int CalculateNotiCount() => Gift.IsBadgeOn ? 1 : 0;
    }

    private sealed class Leaf(Menu menu) : LeafBadgeView
    {
        private bool _isOn;

        public override bool IsBadgeOn => _isOn;

        public override IParentBadge GetParentBadge() => menu;

        protected override void SetBadgeView(bool isOn) => _isOn = isOn;
    }
}
