namespace Dovudaz.Tests.Entities;

/// <summary>What wears obstacles down: a match of the first colour beside them, and a direct hit.</summary>
public sealed class ObstacleHitTests
{
    [TestCase("#3", "#2", "#2")]
    [TestCase("#SPECIAL3", "#SPECIAL3", "#SPECIAL2")]
    [TestCase("#PERMANENT", "#PERMANENT", "#PERMANENT")]
    [TestCase("#MIXED3", "#MIXED3", "#MIXED2")]
    [TestCase("#MIXED", ".", ".")]
    [TestCase("#CHAIN3", "#CHAIN2", "#CHAIN2")]
    [TestCase("#^3", "#^2", "#^2")]
    [TestCase("#COLORa", ".", ".")]
    [TestCase("#COLORb", "#COLORb", ".")]
    [TestCase("#COLORSa3", "#COLORSa2", "#COLORSa2")]
    [TestCase("#COLORSb3", "#COLORSb3", "#COLORSb2")]
    [TestCase("#GROUP3", "#GROUP2", "#GROUP2")]
    [TestCase("#GOAL", "#GOAL", "#GOAL")]
    [TestCase("O3", "O2", "O2")]
    [TestCase("OSPECIAL3", "OSPECIAL3", "OSPECIAL")]
    [TestCase("OCOLORb", "OCOLORb", ".")]
    [TestCase("OTURNS3", "OTURNS2", "OTURNS2")]
    [TestCase("OHEALS", "OHEALS2", "OHEALS2")]
    [TestCase("OLINE3", "OLINE2", "OLINE2")]
    [TestCase("LAMP2", "LAMP", "LAMP")]
    [TestCase("LAMP", ".", ".")]
    [TestCase("ABSORB2", "ABSORB", "ABSORB")]
    [TestCase("ABSORB", "ABSORBEDa", ".")]
    [TestCase("ABSORBEDb", "ABSORBEDb", ".")]
    [TestCase("=2c", "=2c", "=c")]
    [TestCase("=FALLS2c", "=FALLS2c", "=FALLSc")]
    [TestCase("=PASS2c", "=PASS2c", "=PASSc")]
    [TestCase("=ANY2c", "=ANYc", "=ANYc")]
    [TestCase("=PIECE2c", "=PIECE2c", "=PIECEc")]
    [TestCase("=PIECE2#", "=PIECE#", "=PIECE#")]
    [TestCase("=BLOCK2c", "=BLOCKc", "=BLOCKc")]
    [TestCase("=BLOCKPASS3c", "=BLOCKPASSc", "=BLOCKPASSc")]
    [TestCase("=CAGE2CAPTIVE", "=CAGECAPTIVE", "=CAGECAPTIVE")]
    [TestCase("=CAGECAPTIVE", ".", ".")]
    [TestCase("=CAGEFALLSCAPTIVE", ".", ".")]
    [TestCase("@c", "@c", "c")]
    [TestCase("&2", "&", "&")]
    [TestCase("(>)", ".", ".")]
    public void Wears_down(string obstacle, string afterMatch, string afterHit)
    {
        var rows = $"{obstacle} a a b #9/b b c a #9";
        TestBoard match = new(rows);
        match.Swap(3, 0, Direction.UP);
        Assert.That(match.ToString().Split(' ')[0], Is.EqualTo(afterMatch), "beside a match");

        TestBoard direct = new(rows);
        direct[0, 1].Hit(direct.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        direct.Session.Tiles.ForEach(tile => tile.ResetMatchStates());
        Assert.That(direct.ToString().Split(' ')[0], Is.EqualTo(afterHit), "hit");
    }

    // Several hits in one frame, over a shade.
    [TestCase("#3:2", 2, "#2:2", TestName = "A box shields the ground and counts one hit")]
    [TestCase("O3:2", 1, "O2:", TestName = "A barrel lets hits through")]
    [TestCase("#COLORSb3:2", 1, "#COLORSb2:2", TestName = "A coloured box shields the ground from a hit that it takes")]
    [TestCase("#COLORSb3:2", 2, "#COLORSb2:", TestName = "and not from a further one")]
    [TestCase("OSHADE3:2", 2, "OSHADE2:", TestName = "A paint bucket lets a further hit through")]
    [TestCase("=PASS3c", 2, "=PASSc", TestName = "A lock that pieces pass through counts all")]
    [TestCase("=CAGE3CAPTIVE", 2, "=CAGE2CAPTIVE", TestName = "A cage counts one")]
    [TestCase("c:3", 3, ":2", TestName = "A shade counts one")]
    [TestCase("@3c", 2, "@c", TestName = "A cover counts all")]
    public void Counts_hits_of_one_frame(string obstacle, int hits, string expected)
    {
        TestBoard board = new(obstacle + " b");
        for (var i = 0; i < hits; i++) board[0, 0].Hit(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }

    [TestCase("@a b", "@a b")]
    [TestCase("@*a b", "*a b")]
    [TestCase("@# b", "#b")]
    public void Covers_stay_on_normal_pieces_only(string rows, string expected) =>
        Assert.That(new TestBoard(rows).ToString(), Is.EqualTo(expected));

    [TestCase("=b", "=b .")]
    [TestCase("=FALLSb", ". =FALLSb")]
    [TestCase("=PASSb", "=PASS b")]
    [TestCase("=BLOCKb", "=BLOCKb .")]
    [TestCase("=BLOCKPASSb", "=BLOCKPASS b")]
    [TestCase("=CAGEFALLS2CAPTIVE", ". =CAGEFALLSCAPTIVE")]
    [TestCase("#COLORb", "#COLORb .")]
    [TestCase("OCOLORb", ". OCOLORb")]
    [TestCase("@b", ". @b")]
    public void Stays_or_falls(string obstacle, string expected)
    {
        TestBoard board = new($"{obstacle} #9/c #9");
        board.Hit(0, 0);
        Assert.That(string.Join(' ', board.ToString().Split('/').Select(row => row.Split(' ')[0])), Is.EqualTo(expected));
    }

    [TestCase("=FALLSb", TestName = "Ice that falls onto a ribbon takes its place, and the ribbon counts")]
    [TestCase("=CAGEFALLSCAPTIVE", TestName = "So does a capsule, which keeps its toy")]
    public void Locks_that_fall_take_the_place_of_others(string falling)
    {
        DestroyEntityMission ribbons = new(new PassThroughMatchLock(1)) { Parameter = { Goal = 9 } };
        TestBoard board = new($"{falling} #9/=PASSc #9/d #9", missions: ribbons);
        board.Hit(0, 0);
        Assert.That((ribbons.Parameter.Goal, board.ToString()), Is.EqualTo((8, $". #9/{falling} #9/c #9")));
    }
}
