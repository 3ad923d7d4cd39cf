namespace Dovudaz.Tests.Entities;

/// <summary>How adjacent matches and direct hits damage obstacles. The matched pieces have the color "a".</summary>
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
    public void Obstacle_takes_damage(string obstacle, string afterMatch, string afterHit)
    {
        var rows = $"{obstacle} a a b #9/b b c a #9";
        TestBoard match = new(rows);
        match.Swap(3, 0, Direction.UP);
        Assert.That(match.ToString().Split(' ')[0], Is.EqualTo(afterMatch), "adjacent match");

        TestBoard direct = new(rows);
        direct[0, 1].Hit(direct.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        direct.Session.Tiles.ForEach(tile => tile.ResetMatchStates());
        Assert.That(direct.ToString().Split(' ')[0], Is.EqualTo(afterHit), "direct hit");
    }

    // Several hits in one frame. Some obstacles are above a shade.
    [TestCase("#3:2", 2, "#2:2", TestName = "A box protects the shade and counts one hit")]
    [TestCase("O3:2", 1, "O2:", TestName = "A barrel passes hits on to the shade")]
    [TestCase("#COLORSb3:2", 1, "#COLORSb2:2", TestName = "A colored box protects the shade from the first hit")]
    [TestCase("#COLORSb3:2", 2, "#COLORSb2:", TestName = "A colored box passes the second hit on")]
    [TestCase("OSHADE3:2", 2, "OSHADE2:", TestName = "A paint bucket passes the second hit on")]
    [TestCase("=PASS3c", 2, "=PASSc", TestName = "A pass-through lock counts all hits")]
    [TestCase("=CAGE3CAPTIVE", 2, "=CAGE2CAPTIVE", TestName = "A cage counts one hit")]
    [TestCase("c:3", 3, ":2", TestName = "A shade counts one hit")]
    [TestCase("@3c", 2, "@c", TestName = "A cover counts all hits")]
    public void Obstacle_counts_hits_in_one_frame(string obstacle, int hits, string expected)
    {
        TestBoard board = new(obstacle + " b");
        for (var i = 0; i < hits; i++) board[0, 0].Hit(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }

    [TestCase("@a b", "@a b")]
    [TestCase("@*a b", "*a b")]
    [TestCase("@# b", "#b")]
    public void Covers_stay_only_on_normal_pieces(string rows, string expected) =>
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
    public void Obstacle_stays_or_falls(string obstacle, string expected)
    {
        TestBoard board = new($"{obstacle} #9/c #9");
        board.Hit(0, 0);
        Assert.That(string.Join(' ', board.ToString().Split('/').Select(row => row.Split(' ')[0])), Is.EqualTo(expected));
    }

    [TestCase("=FALLSb", TestName = "A falling match lock replaces a pass-through lock")]
    [TestCase("=CAGEFALLSCAPTIVE", TestName = "A falling cage replaces a pass-through lock and keeps its captive")]
    public void Falling_lock_replaces_another_lock_which_counts_as_destroyed(string falling)
    {
        DestroyEntityMission ribbons = new(new PassThroughMatchLock(1)) { Parameter = { Goal = 9 } };
        TestBoard board = new($"{falling} #9/=PASSc #9/d #9", missions: ribbons);
        board.Hit(0, 0);
        Assert.That((ribbons.Parameter.Goal, board.ToString()), Is.EqualTo((8, $". #9/{falling} #9/c #9")));
    }
}
