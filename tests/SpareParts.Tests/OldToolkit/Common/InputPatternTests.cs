namespace Coppermere.OldToolkit.Tests.Common;

public sealed class InputPatternTests : StageFixture
{
    private readonly List<string> _drawn = [];

    [SetUp]
    public void Register()
    {
        _drawn.Clear();
        foreach (var pattern in new[] { "1232", "5", "12357", "96" }) InputPatternManager.RegisterPattern(pattern, () => _drawn.Add(pattern));
        Step();
    }

    [TestCase("1 2 3 2", "1232")]
    [TestCase("1 2 3 5 7", "12357")]
    [TestCase("5 - 5", "5")]
    [TestCase("9 - 6", "96")]
    [TestCase("1 2 3 2 -", "")] // the finger is lifted in a gap between the keys
    [TestCase("- 5", "")] // the finger touches down in a gap between the keys
    public void Recognizes_patterns_by_the_touched_keys(string stroke, string expected)
    {
        Draw(stroke);
        Assert.That(string.Concat(_drawn), Is.EqualTo(expected));
    }

    [Test]
    public void Patterns_are_removed_only_by_their_owner_or_with_the_manager()
    {
        InputPatternManager.RegisterPattern("5", () => _drawn.Add("other"));
        InputPatternManager.UnRegisterPattern("5", () => { });
        Draw("5");
        Assert.That(_drawn, Is.EqualTo(new[] { "5" }));
        InputPatternManager.Instance.Thing.DestroyNow();
        Draw("5");
        Assert.That(_drawn, Has.Count.EqualTo(1));
    }

    private void Draw(string stroke)
    {
        var positions = stroke.Split(' ').Select(PositionOf).ToArray();
        World.Input.ReportDown(positions[0]);
        foreach (var position in positions[1..])
        {
            World.Input.ReportMove(position);
            Step(2);
        }
        World.Input.ReportUp(positions[^1]);
        Step(3);
    }

    private Vector2 PositionOf(string key) =>
        int.TryParse(key, out var number) ? new Vector2((number - 1) % 3 - 1, (number - 1) / 3 - 1) * World.Screen / 3 : World.Screen / 6;
}
