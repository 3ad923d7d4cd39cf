using VelModule.Lynxwood;

namespace Coppermere.Stage.Tests.Scenes;

public sealed class EngineSceneManagerTests : StageFixture, IChangeScene
{
    private readonly List<float> _progress = [];
    private bool _isComplete;

    [SetUp]
    public void PlanScene()
    {
        _progress.Clear();
        World.Scenes.Register("level", scene => scene.Root.Add(new Thing("board")));
    }

    [Test]
    public void A_scene_can_be_replaced_by_a_new_one_of_the_same_name()
    {
        var first = ChangeToLevel();
        Assert.That((_progress.Count, _progress[^1]), Is.EqualTo((122, 1f)).Using<float>((a, b) => Math.Abs(a - b) < 0.001));
        Assert.That(_progress, Is.Ordered);

        var second = ChangeToLevel();
        Assert.That((first.IsOpen, second.IsOpen, second == first), Is.EqualTo((false, true, false)));
        Assert.That(World.Scenes.Open, Is.EqualTo(new[] { second }));
    }

    void IChangeScene.OnChangeSceneUpdate(float progress) => _progress.Add(progress);

    void IChangeScene.OnChangeSceneComplete() => _isComplete = true;

    private Scene ChangeToLevel()
    {
        _isComplete = false;
        EngineSceneManager.Change("level", this).Forget();
        for (var i = 0; i < 200 && !_isComplete; i++) Step();
        Assert.That(_isComplete);
        return World.Scenes.Active;
    }
}
