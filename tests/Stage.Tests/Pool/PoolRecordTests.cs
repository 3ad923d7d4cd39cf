using VelModule.TWPool;

namespace Coppermere.Stage.Tests.Pools;

public sealed class PoolRecordTests
{
    private readonly string _folder = Path.Combine(TestContext.CurrentContext.WorkDirectory, "pool");

    [SetUp]
    public void Begin() => PoolRecordManager.Folder = _folder;

    [TearDown]
    public void Clean() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void The_latest_summary_has_the_highest_number_of_used_items()
    {
        foreach (var recorder in new IPoolRecorder[] { new PoolSimpleRecorder(), new PoolRecorder() })
        {
            var events = (IPoolEvent)recorder;
            events.OnAbandon("stranger");
            for (var i = 0; i < 3; i++)
            {
                events.OnInstantiate("star", InstantiateReason.GetItem);
                events.OnGetItem("star");
            }

            events.OnAbandon("star");
            events.OnGetItem("star");
            recorder.WriteProfile();
            Assert.That(PoolRecordManager.ReadLatestSummary(), Does.Contain(new WarmUpInfo("star", 3)));
        }

        Assert.That(Directory.GetFiles(_folder), Has.Length.EqualTo(4));
    }
}
