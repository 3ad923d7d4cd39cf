namespace Custom.Tests;

/// <summary>Special pieces that matches create, and effects of merges. The goal is a single fruit, so the level ends right after the move.</summary>
public sealed class MoveTests
{
    [TestCase("aacaa/bdadb", 2, 0, Direction.UP, "..%../bdcdb", TestName = "Five in a row leave a rainbow")]
    [TestCase("__a__/__a__/aacaa/__a__", 2, 0, Direction.UP, "__.__/__.__/..%../__c__", TestName = "Five in a row have priority over a crossing line")]
    [TestCase("__a/__a/aac/__a", 2, 0, Direction.UP, "_ _ ./_ _ ./. . *a/_ _ c", TestName = "Two crossing lines leave a bomb")]
    [TestCase("a_/a_/ca/a_", 0, 1, Direction.RIGHT, ". _/. _/. c/-a _", TestName = "Four in a column leave a horizontal line piece")]
    [TestCase("aaca/__a_", 2, 0, Direction.UP, ". . |a ./_ _ c _", TestName = "Four in a row leave a vertical line piece")]
    [TestCase("_aa/aac/__a", 2, 0, Direction.UP, "_ . ./. . ^a/_ _ c", TestName = "A square has priority over three in a row")]
    [TestCase("aac/__a", 2, 0, Direction.UP, ".../__c", TestName = "Three in a row leave nothing")]
    [TestCase("%%bca/abcab", 0, 1, Direction.RIGHT, "...../.....", TestName = "Two rainbows clear the board")]
    [TestCase("%abca", 0, 0, Direction.RIGHT, "..bc.", TestName = "A rainbow takes the color of a fruit")]
    [TestCase("% -a b _ a _ c", 0, 0, Direction.RIGHT, "..._._.", TestName = "A rainbow turns fruits into line pieces")]
    public void Swap_leaves_the_expected_board(string rows, int x, int y, Direction direction, string expected)
    {
        GameBoard board = new(rows, missions: GameBoard.Collect(1));
        board.Swap(x, y, direction);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }
}
