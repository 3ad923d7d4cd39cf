namespace Coppermere.Stage.Tests.Things;

public sealed class SingletonComponentTests : StageFixture
{
    [Test]
    public void The_first_instance_outlives_its_scene_and_a_second_one_is_removed()
    {
        var (first, second) = (new Conductor(), new Conductor());
        World.Scenes.Register("hall", scene => scene.Root.Add(new Thing("stand", first) { new Thing("second", second) }));
        var loading = World.Scenes.Load("hall");
        loading.MayOpen = true;
        Step(3);
        World.Scenes.Close(loading.Scene);
        Assert.That((Conductor.Instance, second.IsDestroyed, first.IsLive), Is.EqualTo((first, true, true)));
    }

    [Test]
    public void An_instance_is_created_once_if_no_scene_contains_one()
    {
        var made = Conductor.Instance;
        Assert.That((Conductor.Instance, made.IsLive), Is.EqualTo((made, true)));
        made.Thing.DestroyNow();
        Assert.That(Conductor.Instance, Is.Not.SameAs(made));
    }

    private sealed class Conductor : SingletonComponent<Conductor>;
}
