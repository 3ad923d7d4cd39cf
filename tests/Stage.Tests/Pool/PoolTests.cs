using Coppermere.Content;
using VelModule.TWPool;

namespace Coppermere.Stage.Tests.Pools;

public sealed class PoolTests : StageFixture
{
    [SetUp]
    public void AddTemplate() => World.Templates.Add("Star", () => new("any", new Sprite()));

    [Test]
    public void What_is_given_back_is_lent_again_from_the_next_frame_on_or_at_once_on_demand()
    {
        var first = Pool.GetItem("Star")!;
        Pool.Abandon(first);
        var second = Pool.GetItem("star")!;
        Assert.That((second != first, first.Active, second.IsLive), Is.EqualTo((true, false, true)));

        Pool.AbandonImmediate(second);
        Assert.That(Pool.GetItem("STAR"), Is.SameAs(second));
        Step();
        Assert.That(Pool.GetItem("Star"), Is.SameAs(first));
        Assert.That(Pool.GetPreparedItemCount("Star"), Is.Zero);
    }

    [TestCase(false, false)]
    [TestCase(false, true)]
    [TestCase(true, false)]
    [TestCase(true, true)]
    public void Giving_back_twice_does_not_take_the_thing_from_its_next_borrower(bool firstAtOnce, bool secondAtOnce)
    {
        var star = Pool.GetItem("Star")!;
        GiveBack(star, firstAtOnce);
        GiveBack(star, secondAtOnce);
        if (!firstAtOnce) Step();
        Assert.That(Pool.GetItem("Star"), Is.SameAs(star));
        Step(2);
        Assert.That((Pool.IsOccupied(star), star.IsLive), Is.EqualTo((true, true)));
        Assert.That(Pool.GetItem("Star"), Is.Not.SameAs(star));

        static void GiveBack(Thing star, bool atOnce)
        {
            if (atOnce) Pool.AbandonImmediate(star);
            else Pool.Abandon(star);
        }
    }

    [Test]
    public void What_no_pool_has_made_is_put_away_each_time()
    {
        var own = Add(new("own", new Recycler()));
        for (var i = 0; i < 2; i++)
        {
            own.Active = true;
            Pool.Abandon(own);
            Assert.That(own.Active, Is.False);
            Step();
        }
    }

    [Test]
    public void The_oldest_on_the_shelf_goes_first_and_busy_ones_wait()
    {
        World.Templates.Add("Slow", () => new("any", new SlowItem()));
        var items = Enumerable.Range(0, 4).Select(_ => Pool.GetItem<SlowItem>("Slow")!).ToArray();
        items[1].IsBusy = true;
        foreach (var i in new[] { 3, 1, 2 }) Pool.AbandonImmediate(items[i].Thing);
        Assert.That(Pool.GetItem<SlowItem>("Slow"), Is.SameAs(items[2]));
        items[1].IsBusy = false;
        Assert.That(Pool.GetItem<SlowItem>("Slow"), Is.SameAs(items[1]));
        Assert.That(Pool.GetItem<SlowItem>("Slow"), Is.SameAs(items[3]));
    }

    [Test]
    public void A_lent_thing_that_is_destroyed_with_its_parent_is_forgotten()
    {
        var parent = Add(new("parent"));
        var (gone, kept) = (Pool.GetItem("Star", parent)!, Pool.GetItem("Star")!);
        Pool.Abandon(gone);
        parent.DestroyNow();
        Step();
        Assert.That(Pool.GetUsingItems("Star"), Is.EqualTo(new[] { kept }));
        Assert.That(Pool.GetItem("Star")!.IsHere());
    }

    [Test]
    public void Stock_is_made_ahead_and_counts_what_is_lent()
    {
        Pool.GetItem("Star");
        Pool.WarmUpItem("Star", 3);
        Pool.WarmUpItem("Star", 2);
        Assert.That((Pool.GetPreparedItemCount("Star"), Pool.GetUsingItems().Count), Is.EqualTo((2, 1)));
        Pool.Clear();
        Assert.That(Pool.Contains("Star"), Is.False);
        Assert.That(Pool.GetItem("Comet"), Is.Null);
        Assert.That(Complaints, Has.One.Contains("Can't_find_item_-_Comet"));
    }

    [Test]
    public void Listeners_hear_of_what_ships_as_worth_making_until_somebody_insists_on_clearing()
    {
        var before = Resources.Current;
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["TWPoolSetting"] = """{"warmUpInfos":[{"itemName":"Star","count":2}]}"""u8.ToArray(),
        });
        var log = new PoolLog();
        PoolManager.Instance.SubjectManager.SubscribeSubjects(log);
        Pool.WarmUpByRecordAsync(Pool.GetWarmUpInfosFromSetting()).Forget();
        Resources.Current = before;
        Step();
        Pool.GetItem("Star");
        Pool.GetItem("Star");
        var star = Pool.GetItem("Star")!;
        Pool.Abandon(star);
        Pool.AbandonImmediate(star);
        Pool.Clearing = Pool.ClearFlag.DontClear;
        Pool.Clear();
        Assert.That(Pool.GetUsingItems(), Has.Count.EqualTo(2));
        Pool.Clear(force: true);
        Assert.That(log, Is.EqualTo(new[] { "WarmUp Star", "WarmUp Star", "lent Star", "lent Star", "GetItem Star", "lent Star", "back Star", "cleared" }));
    }

    [Test]
    public void Listeners_know_a_pool_by_the_name_with_which_it_was_made()
    {
        var log = new PoolLog();
        PoolManager.Instance.SubjectManager.SubscribeSubjects(log);
        Pool.RegisterPool("Sky", World.Templates.Find("Star")!);
        Pool.Abandon(Pool.GetItem("Sky")!);
        Assert.That(log, Is.EqualTo(new[] { "GetItem Sky", "lent Sky", "back Sky" }));
    }

    [Test]
    public void Lending_from_stock_allocates_nothing()
    {
        var parent = Add(new("board"));
        var lent = new Thing[300];
        void LendAll()
        {
            for (var i = 0; i < lent.Length; i++) lent[i] = Pool.GetItem("Star", parent)!;
            foreach (var thing in lent) Pool.Abandon(thing);
            Step();
        }
        for (var i = 0; i < 3; i++) LendAll(); // makes them, and lets all lists grow

        var before = GC.GetAllocatedBytesForCurrentThread();
        LendAll();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private sealed class PoolLog : List<string>, IPoolEvent
    {
        public void OnInstantiate(string itemName, InstantiateReason reason) => Add($"{reason} {itemName}");

        public void OnGetItem(string itemName) => Add($"lent {itemName}");

        public void OnAbandon(string itemName) => Add($"back {itemName}");

        public void OnClearPool() => Add("cleared");
    }

    private sealed class SlowItem : Recycler
    {
        public bool IsBusy { get; set; }

        public override bool IsRecyclable => base.IsRecyclable && !IsBusy;
    }
}
