namespace Custom.Tests.Blockers;

/// <summary>Where the game's obstacles differ from the engine's.</summary>
public sealed class BlockerTests
{
    private static readonly CustomPlayGameController Session = new GameBoard("a b c").Session;

    [Test]
    public void Collector_keeps_the_positions_of_its_colors()
    {
        CustomCollectColorPiece collector = new(Session.Initializer.ColorNames, 0, 3, 0);
        Assert.That(Splash(0), Is.EqualTo((true, false)));
        Assert.That(collector.Parameter.ColorIndices, Is.EqualTo(new[] { -1, 3, 0 }));
        Assert.That(Splash(2), Is.EqualTo((false, false)), "another color");
        Assert.That(Splash(3), Is.EqualTo((true, false)));
        var last = collector.Hit(Session, Session.Tiles[0], HitType.ABILITY, null);
        Assert.That((last.Changed, last.Destroyed), Is.EqualTo((true, true)));
        Assert.That(collector.RemainColors, Is.Empty);

        (bool, bool) Splash(int color)
        {
            var result = collector.SplashHit(Session, Session.Tiles[0], HitType.MATCH, new NormalPiece(new(color)), Session.Tiles[1], null);
            return (result.Changed, result.Destroyed);
        }
    }

    [TestCase(true, 0, 3)]
    [TestCase(true)]
    [TestCase(false, 0)]
    [TestCase(false, 0, 3, 4)]
    public void Collector_counts_only_for_goals_that_accept_its_colors(bool counts, params int[] goalColors)
    {
        CustomCollectColorPiece Make(int[] colors) => new(Session.Initializer.ColorNames, colors);
        var collector = Make([0, 3]);
        for (var hit = 0; hit < 2; hit++) collector.Hit(Session, Session.Tiles[0], HitType.ABILITY, null);
        Assert.That(collector.IsValidMission(null, Make(goalColors)), Is.EqualTo(counts));
    }

    [TestCase(HitType.LINE, null, 2)]
    [TestCase(HitType.MATCH, null, 1)]
    [TestCase(HitType.ABILITY, "one tile", 5)]
    [TestCase(HitType.ABILITY, "two rainbows", 4)]
    [TestCase(HitType.ABILITY, "large object", 1)]
    [TestCase(HitType.ABILITY, "other", 2)]
    [TestCase(HitType.LINE, "flight", 2)]
    public void Follower_moves_more_steps_after_stronger_hits(HitType type, string? ability, int expected)
    {
        Ability? hit = ability switch
        {
            "one tile" => new HitOneTileAbility(hasSpread: true, HitType.ABILITY),
            "two rainbows" => new CustomHitAllAbility(CustomHitAllAbility.Type.RAINBOW_DOUBLE),
            "large object" => new CustomHitAllAbility(CustomHitAllAbility.Type.HIT_ALL),
            "flight" => new FlyAwayWithEntityAbility(),
            "other" => new RemoveSquareWithSpreadAbility(2),
            _ => null,
        };
        CustomFollowerBlockerPiece walker = new();
        walker.Hit(Session, Session.Tiles[0], type, hit);
        Assert.That(walker.HitCount, Is.EqualTo(expected));
        for (var i = 0; i < 9; i++) walker.Hit(Session, Session.Tiles[0], type, hit);
        Assert.That(walker.HitCount, Is.EqualTo(CustomFollowerBlockerPiece.MAX_HIT_COUNT));
    }

    [Test]
    public void Obstacles_follow_the_rules_of_this_game()
    {
        Assert.That((new CustomLineResistancePiece(2).CanMove(), new CustomLineResistancePiece(1).CanMove()), Is.EqualTo((false, true)));
        Assert.That((new CustomPassThroughMatchLock(1).PreventMerge(), new PassThroughMatchLock(1).PreventMerge()), Is.EqualTo((true, false)));
        Assert.That(new CustomAbsorbPiece(1).Hit(Session, Session.Tiles[0], HitType.ABILITY, null).Changed, Is.False);

        CustomSpinHitPiece cake = new(1, SpinHitType.Cake);
        Assert.That(cake.Hit(Session, Session.Tiles[0], HitType.ABILITY, null).Destroyed);
        Assert.That(cake.Ability, Is.Null, "it disappears without an explosion");

        CustomFillColorPiece jar = new(CustomColorIndex.RED);
        jar.OnBeforeDestroy(Session);
        Assert.That(jar.Ability, Is.InstanceOf<CustomHitSameColorAbility>().With.Property("CustomType").EqualTo(CustomHitSameColorAbility.Type.JAMJAR));
    }
}
