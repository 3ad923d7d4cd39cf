/*
 * Checks that the scene graph is read from the JSON resource "SceneGraph", and that broken text
 * gives null and a warning with its position. Write swaps the global Resources.Current for an
 * in-memory set, which Restore puts back after each test.
 */
using System.Text;
using Coppermere.Content;
using TWCommon;

namespace Coppermere.OldToolkit.Tests.SceneDirector;

public sealed class SceneGraphTests : StageFixture
{
    private readonly Resources _before = Resources.Current;

    [TearDown]
    public void Restore() => Resources.Current = _before;

    [Test]
    public void Reads_the_scene_graph_or_logs_the_position_of_an_error()
    {
        Assert.That(SceneGraph.Get, Is.Null);
        Write("""{ "uScenes": [ { "name": "Land", "scenes": ["Village", "Bakery"] } ] }""");
        var land = SceneGraph.Get!.EngineScenes!.Single();
        Assert.That((land.Name, land.Scenes!.Length, land.Popups), Is.EqualTo(("Land", 2, (string[]?)null)));
        Write("{\n\n      ?");
        Assert.That(SceneGraph.Get, Is.Null);
        Assert.That(Warnings[^1], Does.Contain("Line:3  Col:7"));
    }

    private static void Write(string text) =>
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["SceneGraph"] = Encoding.UTF8.GetBytes(text) });
}
