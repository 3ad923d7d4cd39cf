namespace Coppermere.Stage.Tests;

public sealed class InputTests
{
    [Test]
    public void A_click_within_one_frame_is_reported_in_two_frames()
    {
        using var world = new World();
        world.Input.ReportDown(new(1, 2));
        world.Input.ReportUp(new(3, 4));
        world.Input.ReportKeyDown(Key.Escape);
        world.Step();
        Assert.That((world.Input.PointerWentDown, world.Input.PointerWentUp, world.Input.Pointer.X), Is.EqualTo((true, false, 1f)));
        world.Step();
        Assert.That((world.Input.PointerWentDown, world.Input.PointerWentUp, world.Input.Pointer.X), Is.EqualTo((false, true, 3f)));
        Assert.That(world.Input.WasPressed(Key.Escape));
        world.Step();
        Assert.That((world.Input.PointerIsDown, world.Input.PointerWentUp, world.Input.IsHeld(Key.Escape)), Is.EqualTo((false, false, true)));
    }

    [Test]
    public void A_flick_within_one_frame_starts_where_it_was_pressed()
    {
        using var world = new World();
        world.Input.ReportDown(new(1, 0));
        world.Input.ReportMove(new(2, 0));
        world.Input.ReportUp(new(2, 0));
        var seen = new List<(float X, bool Down, bool Up)>();
        for (var frame = 0; frame < 3; frame++)
        {
            world.Step();
            seen.Add((world.Input.Pointer.X, world.Input.PointerWentDown, world.Input.PointerWentUp));
        }

        Assert.That(seen, Is.EqualTo([(1f, true, false), (2f, false, true), (2f, false, false)]));
    }

    [Test]
    public void Characters_typed_within_one_frame_keep_their_order()
    {
        using var world = new World();
        foreach (var character in "ab\b") world.Input.ReportTyped(character);
        world.Step();
        Assert.That(world.Input.Typed, Is.EqualTo("ab\b"));
        world.Step();
        Assert.That(world.Input.Typed, Is.Empty);
    }

    [Test]
    public void Pausing_the_app_releases_the_pointer()
    {
        using var world = new World();
        world.Input.ReportDown(new(1, 0));
        world.Step();
        world.App.Pause();
        world.App.Resume();
        world.Step();
        Assert.That((world.Input.PointerIsDown, world.Input.PointerWentUp), Is.EqualTo((false, true)));
    }

    [Test]
    public void Moves_of_a_finger_within_one_frame_are_merged()
    {
        using var world = new World();
        (FingerPhase, float)[] events =
            [(FingerPhase.Began, 1), (FingerPhase.Moved, 2), (FingerPhase.Moved, 3), (FingerPhase.Moved, 4), (FingerPhase.Ended, 4)];
        foreach (var (phase, x) in events)
            world.Input.ReportFinger(new(1, phase, new(x, 0)));
        List<(FingerPhase, float)> seen = [];
        for (world.Step(); world.Input.Fingers is [var finger]; world.Step()) seen.Add((finger.Phase, finger.Point.X));
        Assert.That(seen, Is.EqualTo([(FingerPhase.Began, 1f), (FingerPhase.Moved, 4f), (FingerPhase.Ended, 4f)]));
    }
}
