using Coppermere.Content;
using VelModule.TWPool;

namespace Coppermere.Stage.Tests.Pools;

public sealed class PoolTests : StageFixture
{
    [SetUp]
    public void AddTemplate() => World.Templates.Add("Star", () => new("any", new Sprite()));

    [Test]
    public void Returned_items_are_reused_in_the_next_frame_or_at_once_on_request()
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
    public void Returning_an_item_twice_does_not_take_it_from_its_next_user(bool firstAtOnce, bool secondAtOnce)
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
    public void Items_that_no_pool_created_can_be_returned_repeatedly()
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
    public void The_oldest_free_item_is_reused_first_and_busy_ones_are_skipped()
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
    public void The_pool_forgets_items_destroyed_with_their_parent()
    {
        var parent = Add(new("parent"));
        var (gone, kept) = (Pool.GetItem("Star", parent)!, Pool.GetItem("Star")!);
        Pool.Abandon(gone);
        parent.DestroyNow();
        Step();
        Assert.That(Pool.GetUsingItems("Star"), Is.EqualTo(new[] { kept }));
        Assert.That(Pool.GetItem("Star")!.Exists());
    }

    [Test]
    public void Warming_up_counts_items_in_use()
    {
        Pool.GetItem("Star");
        Pool.WarmUpItem("Star", 3);
        Pool.WarmUpItem("Star", 2);
        Assert.That((Pool.GetPreparedItemCount("Star"), Pool.GetUsingItems().Count), Is.EqualTo((2, 1)));
        Pool.GetItem("Star");
        Pool.ClearPool();
        Pool.WarmUpItem("Star", 1);
        Pool.GetItem("Star");
        Assert.That(Pool.GetPreparedItemCount("Star"), Is.Zero, "items created after clearing are used");
        Pool.Clear();
        Assert.That(Pool.Contains("Star"), Is.False);
        Assert.That(Pool.GetItem("Comet"), Is.Null);
        Assert.That(Warnings, Has.One.Contains("Can't_find_item_-_Comet"));
    }

    [Test]
    public void Listeners_get_all_events_from_warm_up_to_forced_clearing()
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
        Assert.That(log, Is.EqualTo(
            new[] { "WarmUp Star", "WarmUp Star", "taken Star", "taken Star", "GetItem Star", "taken Star", "returned Star", "cleared" }));
    }

    [Test]
    public void Listeners_get_the_name_under_which_a_pool_was_registered()
    {
        var log = new PoolLog();
        PoolManager.Instance.SubjectManager.SubscribeSubjects(log);
        Pool.RegisterPool("Sky", World.Templates.Find("Star")!);
        Pool.Abandon(Pool.GetItem("Sky")!);
        Assert.That(log, Is.EqualTo(new[] { "GetItem Sky", "taken Sky", "returned Sky" }));
    }

    [Test]
    public void Reusing_items_allocates_nothing()
    {
        var parent = Add(new("board"));
        var items = new Thing[300];
        void GetAndReturnAll()
        {
            for (var i = 0; i < items.Length; i++) items[i] = Pool.GetItem("Star", parent)!;
            foreach (var thing in items) Pool.Abandon(thing);
            Step();
        }
        for (var i = 0; i < 3; i++) GetAndReturnAll(); // first creates all items and lets the pool's lists grow, which allocates memory

        var before = GC.GetAllocatedBytesForCurrentThread();
        GetAndReturnAll();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private sealed class PoolLog : List<string>, IPoolEvent
    {
        public void OnInstantiate(string itemName, InstantiateReason reason) => Add($"{reason} {itemName}");

        public void OnGetItem(string itemName) => Add($"taken {itemName}");

        public void OnAbandon(string itemName) => Add($"returned {itemName}");

        public void OnClearPool() => Add("cleared");
    }

    private sealed class SlowItem : Recycler
    {
        public bool IsBusy { get; set; }

        public override bool IsRecyclable => base.IsRecyclable && !IsBusy;
    }
}
