namespace Coppermere.Stage.Tests.Things;

public sealed class SingletonComponentTests : StageFixture
{
    [Test]
    public void The_first_one_that_a_scene_brings_stays_the_only_one_and_outlives_its_scene()
    {
        var (first, second) = (new Conductor(), new Conductor());
        World.Scenes.Plan("hall", scene => scene.Root.Add(new Thing("stand", first) { new Thing("second", second) }));
        var loading = World.Scenes.Load("hall");
        loading.MayOpen = true;
        Step(3);
        World.Scenes.Close(loading.Scene);
        Assert.That((Conductor.Instance, second.IsGone, first.IsLive), Is.EqualTo((first, true, true)));
    }

    [Test]
    public void Where_no_scene_brings_one_it_is_made_once()
    {
        var made = Conductor.Instance;
        Assert.That((Conductor.Instance, made.IsLive), Is.EqualTo((made, true)));
        made.Thing.DestroyNow();
        Assert.That(Conductor.Instance, Is.Not.SameAs(made));
    }

    private sealed class Conductor : SingletonComponent<Conductor>;
}
