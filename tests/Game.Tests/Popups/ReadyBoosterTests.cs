using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

/// <summary>Boosters for the start of a level are selected before the level, and used up when it begins.</summary>
public sealed class ReadyBoosterTests
{
    private const int Level = 21;

    private PlayedGame _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Selected_boosters_are_put_on_the_board_and_free_ones_cost_nothing()
    {
        foreach (var item in (string[])["liner", "bomb", "rainbow"]) Wallet.Gain(item, 1, "test");
        BoosterInfo.Of(BoosterType.BOMB).AddInfiniteTime(minutes: 30);
        var result = Choose(Level, "Striped Fruit", "Bomb", "Rainbow Fruit", "Rainbow Fruit");
        Assert.That(result.ReadyBoosters.Select(booster => booster.Type), Is.EqualTo(new[] { BoosterType.LINE, BoosterType.BOMB }));
        Assert.That(Stock(), Is.EqualTo((1, 1, 1)), "the player can still cancel");

        PageManager.ChangeImmediate("PlayPage", new PlayPageParam(result.LevelIndex, result.ReadyBoosters));
        Assert.That(_game.UntilReady());
        Assert.That(Stock(), Is.EqualTo((0, 1, 1)));
        Assert.That((Count(EntityIndex.LINE_PIECE), Count(EntityIndex.BOMB_PIECE)), Is.EqualTo((2, 1)));
    }

    [Test]
    public void Free_booster_stays_free_if_its_time_ends_while_the_level_loads()
    {
        Wallet.Gain("bomb", 1, "test");
        BoosterInfo.Of(BoosterType.BOMB).AddInfiniteTime(minutes: 1);
        Navigation.OpenLevel(Level, BoosterInfo.Of(BoosterType.BOMB));
        _game.World.GetSingleton<DeviceClock>().TimeDiff += 2 * 60;
        Assert.That(_game.Until(() => PageManager.CurrentPage is PlayPage) && _game.UntilReady());
        Assert.That((Count(EntityIndex.BOMB_PIECE), Wallet.GetItemCount("bomb")), Is.EqualTo((1, 1)));
    }

    [TestCase(49, 0)]
    [TestCase(50, 1)]
    public void Missing_booster_has_to_be_bought(int coins, int selected)
    {
        Wallet.Gain("coin", coins, "test");
        ReadyPopup.Kind.Show(Level).Forget();
        Do(() => _game.Click("Striped Fruit"));
        Do(() => _game.Press("<sprite=0> 50"));
        while (PopupManager.CurrentPopup is not ReadyPopup) Do(_game.PressEscape);
        Assert.That(PopupManager.CurrentPopup.Thing.FindBelow<ReadyBoosters>()!.Selected, Has.Count.EqualTo(selected));
    }

    [Test]
    public void Boosters_are_locked_until_their_tutorial()
    {
        Wallet.Gain("bomb", 1, "test");
        Assert.That(Choose(level: 6, "Bomb").ReadyBoosters, Is.Empty);
    }

    [Test]
    public void Only_one_locked_booster_shows_its_level_at_a_time()
    {
        ReadyPopup.Kind.Show(6).Forget();
        foreach (var (booster, hints) in new[] { ("Striped Fruit", 1), ("Bomb", 1), ("Bomb", 0) })
        {
            Do(() => _game.Click(booster));
            Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<TextBubble>(), Has.Count.EqualTo(hints), booster);
        }
    }

    private static (int, int, int) Stock() => (Wallet.GetItemCount("liner"), Wallet.GetItemCount("bomb"), Wallet.GetItemCount("rainbow"));

    private int Count(EntityIndex piece) => _game.Session.Tiles.Count(tile => tile.HasEntity(piece));

    private PlayButtonResult Choose(int level, params string[] boosters)
    {
        var answer = ReadyPopup.Kind.Show(level);
        foreach (var booster in boosters) Do(() => _game.Click(booster));
        Do(() => _game.Press("Play"));
        return answer.Result!;
    }

    private void Do(Action action)
    {
        _game.Until(() => !PopupManager.IsChanging);
        action();
        _game.Until(() => !PopupManager.IsChanging);
    }
}
