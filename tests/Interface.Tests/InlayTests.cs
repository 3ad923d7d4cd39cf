namespace Custom.Tests.Effects;

public sealed class InlayTests
{
    [TestCase(0.5f, ExpectedResult = 0, TestName = "The light is over the image in the middle of its sweep")]
    [TestCase(1.5f, ExpectedResult = 1, TestName = "The light is outside the image between two sweeps")]
    [TestCase(2.5f, ExpectedResult = 0, TestName = "The light returns with the next sweep")]
    public int A_light_sweeps_over_its_image_and_pauses(float seconds)
    {
        using var world = new World();
        var trophy = new Thing("Trophy", new Box(40, 20), new Image(world.Pictures.Plain), new TrophyShineHandler());
        world.Scenes.Active.Root.Add(trophy);
        for (var frame = 0; frame < seconds * Clock.Rate; frame++) world.Step();

        var light = trophy.FindBelow<Sprite>()!;
        Assert.That(light.Clipping.Mask?.Thing, Is.EqualTo(trophy));
        return (int)MathF.Round(light.Thing.Position.X / 40);
    }

    [Test]
    public void Picture_moves_in_the_given_direction()
    {
        using var world = new World();
        var stream = new UVStreamController("shine", 1) { OffsetA = new(1, 0), OffsetB = new(-1, 0), Speed = new(0.5f, 0) };
        var button = new Thing("Button", new Box(40, 20), new Image(world.Pictures.Plain), stream);
        world.Scenes.Active.Root.Add(button);
        for (var frame = 0; frame < Clock.Rate; frame++) world.Step();
        var position = button.FindBelow<Sprite>()!.Thing.Position;
        Assert.That((MathF.Round(position.X), position.Y), Is.EqualTo((-20, 0)));
    }
}
