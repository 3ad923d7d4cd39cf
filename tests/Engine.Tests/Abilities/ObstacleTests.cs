namespace Dovudaz.Tests.Abilities;

public sealed class ObstacleTests
{
    private const string Rows = "abcabc/bcabca/cabcab/abcabc/bcabca";

    // The ability starts on the first tile, and an obstacle on the second tile stops it. Tiles shielded by the obstacle are marked with *.
    [TestCase(false, 0, 2, 2, 2, "....../....../...***/....../......")]
    [TestCase(false, 1, 1, 2, 2, "..*.*./..**../...***/....../......")]
    [TestCase(true, 0, 2, 2, 2, "....**/...***/...***/...***/....**")]
    [TestCase(true, 2, 4, 2, 2, "....../....../....../.***../*****.")]
    [TestCase(true, 1, 1, 2, 2, "...***/..***./...*../....../......")]
    public void Tiles_behind_an_obstacle_are_shielded(bool isWide, int startX, int startY, int x, int y, string expected)
    {
        TestBoard board = new(Rows);
        RemoveLineAbility line = new(LineDirection.HORIZONTAL, includeCenter: true);
        line.Run(board.Session, [board[startX, startY]]);
        board = new(Rows);
        var resistance = isWide ? new AddWideResistanceOnTileAbility(line, board[x, y]) : new AddResistanceOnTileAbility(line, board[x, y]);
        resistance.Run(board.Session, []);
        Assert.That(board.Map(tile => tile.CanHit(line, HitType.LINE) ? '.' : '*'), Is.EqualTo(expected));
    }

    [TestCase("a", 2, 1, "a:", TestName = "Adds a new shade")]
    [TestCase("a:", 2, 1, "a:2", TestName = "Strengthens an existing shade")]
    [TestCase("a:2", 2, 1, "a:2", TestName = "Respects the maximum durability")]
    [TestCase("+", 2, 1, "+", TestName = "Adds no shade to a creator")]
    public void Shade_is_added_or_strengthened(string cell, int maxDurability, int addDurability, string expected)
    {
        TestBoard board = new(cell + " b:9");
        AddShadeAbility ability = new(maxDurability, addDurability, affectedTiles: null);
        ability.Run(board.Session, [board[0, 0]]);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }
}
