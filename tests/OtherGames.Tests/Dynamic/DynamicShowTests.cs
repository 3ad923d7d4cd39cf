namespace Custom.Tests.Dynamic;

/// <summary>Animations of dynamic rainbows and fly-aways.</summary>
public sealed class DynamicShowTests
{
    private const string Board = """
        game: dynamic
        moves: 9
        colors: a b c d e
        goal: clear #

        board:
        + + + + +
        a # b c e
        c % a b d
        b a # d c
        d c b a e
        """;

    [Test]
    public void Rocket_changes_course_when_its_target_is_destroyed()
    {
        using var level = TrialLevel.Of(Board);
        level.Settle();
        level.Session.UseAbility(new DynamicFlyAwayAbility(1), [level.Session.Tiles[0]]);
        level.Step(30);
        var target = level.Session.Tiles.Single(tile => tile.FlyAwayCount > 0);
        target.DestroyEntityForce(Layer.PIECE);
        level.Step(5);
        var targetEffect = level.View.CameraOffset.FindAllBelow<EffectHandler>().Single(effect => effect.Thing.Name == "TwoTwoTarget");
        var newTarget = level.Session.Tiles.Single(tile => tile.FlyAwayCount > 0);
        Assert.That(Vector2.Distance(targetEffect.Thing.Position, level.View.GetTilePosition(newTarget)), Is.LessThan(1));

        Assert.That(level.Settle());
        Assert.That(level.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE), Is.Zero);
        level.AssertPicturesMatch("after the flight");
    }

    [Test]
    public void Rainbow_beams_start_one_after_another_and_are_cleaned_up()
    {
        using var level = TrialLevel.Of(Board);
        level.Settle();
        level.Swap(1, 2, Direction.RIGHT);
        var max = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            level.Step();
            max = Math.Max(max, level.Session.Tiles.Count(tile => tile.IsLockedRainbow()));
            if (frame == 30) Assert.That(level.Session.Tiles.Count(tile => tile.IsLockedRainbow()), Is.InRange(1, 3));
        }

        Assert.That((max, level.Settle()), Is.EqualTo((4, true)));
        level.AssertPicturesMatch("after the beams");
    }
}
