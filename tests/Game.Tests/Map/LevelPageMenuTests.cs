using VelModule.Core;

namespace Custom.Tests.Map;

public sealed class LevelPageMenuTests
{
    private static readonly Type[] Pages = [typeof(StoreFront), typeof(LevelEpisodeView), typeof(EventCardsHolder)];

    [Test]
    public void Buttons_open_the_shop_the_events_and_the_map()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var (button, page) in new[] { ("Events", 2), ("Map", 1), ("Shop", 0), ("Map", 1) })
        {
            map.Press(button);
            map.Step(60);
            var seen = map.World.Scenes.Active.Root.FindAllBelow<Part>().Select(part => part.GetType()).Where(Pages.Contains);
            Assert.That(seen, Is.EqualTo(new[] { Pages[page] }));
        }
    }

    [Test]
    public void Event_page_does_not_cover_the_map_while_it_slides()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        map.Press("Events");
        foreach (var (frames, isClipped) in new[] { (5, true), (90, false) })
        {
            map.Step(frames);
            var land = map.World.Scenes.Active.Root.FindAllBelow<EventCardsHolder>().Single().Thing.FindAllBelow<Landscape>().Single();
            Assert.That(land.Thing.FindAllBelow<Drawable>().Select(drawable => drawable.Clipping.Mask is not null), Is.All.EqualTo(isClipped));
        }
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Shop_button_and_coin_bar_scroll_the_open_shop_to_its_first_offers(bool usesCoinBar)
    {
        using var map = new OpenMap(won: 24);
        var list = OpenEndOfShop(map);
        if (usesCoinBar) map.Click(map.World.Scenes.Active.Root.FindBelow<CoinStatusBarHandler>()!.Thing);
        else map.Press("Shop");
        Assert.That(map.Until(() => list.Offset == 0, frameLimit: 120));
    }

    [Test]
    public void Shop_opens_with_its_first_offers_again()
    {
        using var map = new OpenMap(won: 24);
        var list = OpenEndOfShop(map);
        map.Press("Map");
        map.Step(60);
        map.Press("Shop");
        map.Step(60);
        Assert.That(list.Offset, Is.Zero);
    }

    [Test]
    public void Back_key_returns_to_the_map_before_it_leaves_the_game()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        map.Press("Shop");
        map.Step(60);
        map.PressEscape();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);
        using (new ScreenMultiLock()) map.PressEscape();
        Assert.That(GameScreen.Popup, Is.Null, "the screen is locked");
        map.PressEscape();
        Assert.That(map.Until(() => GameScreen.Popup == Notices.Exit.Name));
    }

    private static Scroll OpenEndOfShop(OpenMap map)
    {
        map.Until(() => !Barriers.Current.AnyClosed);
        map.Press("Shop");
        map.Step(60);
        var list = map.World.Scenes.Active.Root.FindBelow<StoreFront>()!.Thing.FindBelow<Scroll>()!;
        list.JumpTo(list.End);
        Assert.That(list.Offset, Is.GreaterThan(0));
        return list;
    }
}
