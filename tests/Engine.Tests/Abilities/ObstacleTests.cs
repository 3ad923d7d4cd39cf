namespace Dovudaz.Tests.Abilities;

public sealed class ObstacleTests
{
    private const string Rows = "abcabc/bcabca/cabcab/abcabc/bcabca";

    // The ability goes off on the first tile and breaks something on the second; what lies behind is marked.
    [TestCase(false, 0, 2, 2, 2, "....../....../...***/....../......")]
    [TestCase(false, 1, 1, 2, 2, "..*.*./..**../...***/....../......")]
    [TestCase(true, 0, 2, 2, 2, "....**/...***/...***/...***/....**")]
    [TestCase(true, 2, 4, 2, 2, "....../....../....../.***../*****.")]
    [TestCase(true, 1, 1, 2, 2, "...***/..***./...*../....../......")]
    public void What_lies_behind_resists(bool isWide, int startX, int startY, int x, int y, string expected)
    {
        TestBoard board = new(Rows);
        RemoveLineAbility line = new(LineDirection.HORIZONTAL, includeCenter: true);
        line.Run(board.Session, [board[startX, startY]]);
        board = new(Rows);
        var resistance = isWide ? new AddWideResistanceOnTileAbility(line, board[x, y]) : new AddResistanceOnTileAbility(line, board[x, y]);
        resistance.Run(board.Session, []);
        Assert.That(board.Map(tile => tile.CanHit(line, HitType.LINE) ? '.' : '*'), Is.EqualTo(expected));
    }

    [TestCase("a", 2, 1, "a:", TestName = "A new shade")]
    [TestCase("a:", 2, 1, "a:2", TestName = "A thicker one")]
    [TestCase("a:2", 2, 1, "a:2", TestName = "As thick as it gets")]
    [TestCase("+", 2, 1, "+", TestName = "Not over a creator")]
    public void A_shade_is_laid_or_thickened(string cell, int maxDurability, int addDurability, string expected)
    {
        TestBoard board = new(cell + " b:9");
        AddShadeAbility ability = new(maxDurability, addDurability, affectedTiles: null);
        ability.Run(board.Session, [board[0, 0]]);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }
}
