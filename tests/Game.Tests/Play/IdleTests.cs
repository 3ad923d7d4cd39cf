namespace Custom.Tests.Play;

/// <summary>The screen stands still while the player is idle, because animations drain the battery of laptops without a graphics card.</summary>
public sealed class IdleTests
{
    [Test]
    public void A_hint_repeats_with_pauses_without_movement()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        var movingFrames = new List<int> { 0 }; // counted frames with movement: one number for each animation, and 0 for each pause
        for (var second = 0; second < 20; second++)
        {
            var moved = 0;
            for (var frame = 0; frame < Clock.Rate; frame++)
            {
                var before = Places(game);
                game.Step();
                if (!before.SequenceEqual(Places(game))) moved++;
            }
            if (moved == 0 != (movingFrames[^1] == 0)) movingFrames.Add(0);
            movingFrames[^1] += moved;
        }
        Assert.That(movingFrames, Has.Count.GreaterThanOrEqualTo(5), "pause, hint, pause, hint, pause");
    }

    [Test]
    public void The_scenery_stops_moving_until_the_next_input()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        var mascot = game.World.Scenes.Active.Root.FindBelow<Mascot>()!.Thing;
        Assert.That(Moves(), "the player is active");
        game.Step(20 * Clock.Rate);
        Assert.That(Moves(), Is.False, "the player is away");
        game.World.Input.ReportMove(default);
        game.Step();
        Assert.That(Moves(), "the player is back");

        bool Moves()
        {
            var before = mascot.FindAllBelow<Sprite>().Select(limb => limb.Thing.Angle).ToList();
            game.Step(Clock.Rate);
            return !before.SequenceEqual(mascot.FindAllBelow<Sprite>().Select(limb => limb.Thing.Angle));
        }
    }

    [Test]
    public void Frames_without_input_allocate_no_memory()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        Assert.That(game.MeasureBytesAtRest(), Is.Zero);
    }

    private static List<(Vector2, Vector2, float)> Places(PlayedGame game) =>
        [.. game.Session.Tiles.Select(tile => game.View.GetTileView(tile)?.GetEntityView(Layer.PIECE)?.Thing).OfType<Thing>()
            .Select(piece => (piece.Position, piece.Scale, piece.Angle))];
}
