using Coppermere.Content;

namespace Custom.Tests.Effects;

public sealed class EffectLibraryTests
{
    [Test]
    public void Every_effect_plays_and_ends_unless_it_is_permanent()
    {
        string[] permanent = ["SpecialHint", "SinkerTail", "RainbowBeam", "RocketIdle", "RocketTail"];
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        var text = Resources.InFolder(content).Text("effects")!;
        using var log = new ErrorLog();
        using var world = new World();
        world.Pictures.AddFolder(Path.Combine(content, "pictures"));
        EffectLibrary.Register(world, text);
        var root = new Thing("root");
        world.Scenes.Persistent.Root.Add(root);
        var effects = EffectLibrary.NamesIn(text).Select(name => EffectHandler.CreateEffect(name, root)!).ToList();
        for (var i = 0; i < 4 * Clock.Rate; i++) world.Step();

        Assert.That(log.Errors, Is.Empty, "errors, such as missing pictures");
        Assert.That(effects.Where(effect => effect.IsLive).Select(effect => effect.Thing.Name), Is.EquivalentTo(permanent));
    }
}
