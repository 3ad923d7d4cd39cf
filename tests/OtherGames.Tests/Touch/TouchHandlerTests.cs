namespace Custom.Tests.Touch;

public sealed class TouchHandlerTests : StageFixture
{
    [Test]
    public void Each_finger_selects_its_own_tiles()
    {
        for (var i = 0; i < 4; i++) Add(new($"{i}", new TouchArea(1, 1)) { Layer = TileView.TouchLayer, Position = new(i, 0) });
        var touch = new MultiTouch(World);
        Report(7, FingerPhase.Began, 0);
        Report(8, FingerPhase.Began, 3);
        Step();
        Assert.That(touch.Update(), Is.Null);

        Report(8, FingerPhase.Moved, 2);
        Step();
        Assert.That(Names(touch.Update()), Is.EqualTo("3 2"));
        touch.RemoveTouchInfo("8");

        Report(7, FingerPhase.Ended, 0);
        Step();
        Assert.That(Names(touch.Update()), Is.EqualTo("0"));
        touch.RemoveTouchInfo("7");
        Step();
        Assert.That(touch.Update(), Is.Null);
    }

    private static string Names(TouchData? selection) => string.Join(' ', selection!.SelectedObjects.Select(tile => tile.Name));

    private void Report(int id, FingerPhase phase, float x) => World.Input.ReportFinger(new(id, phase, new(x, 0)));
}
