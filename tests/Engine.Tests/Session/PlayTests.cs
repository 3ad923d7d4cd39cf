namespace Dovudaz.Tests.Session;

public sealed class PlayTests
{
    // One swap on a board without creators, and the board when it has settled.
    [TestCase("aab/bca", 2, 0, Direction.UP, ".../bcb", TestName = "Three in a row clear")]
    [TestCase("bac/acb", 0, 0, Direction.RIGHT, "bac/acb", TestName = "A swap that matches nothing is taken back")]
    [TestCase("..c/..b/baa/abc", 0, 0, Direction.UP, ".../.../.cb/bbc", TestName = "Pieces fall, and slip to the side where none comes from above")]
    [TestCase("# . #/. . #2/b a a/a b c", 0, 0, Direction.UP, "#.#/..#/.../bbc", TestName = "Boxes stay, and matches beside them wear them down")]
    [TestCase("aaba/bcac", 2, 0, Direction.UP, ". . |a ./b c b c", TestName = "Four in a row leave a line piece across the row")]
    [TestCase("aabaa/bcacb", 2, 0, Direction.UP, "..%../bcbcb", TestName = "Five in a row leave a rainbow piece")]
    [TestCase("bab/cac/aba/cac", 1, 0, Direction.UP, ". . ./b . b/c *a c/c b c", TestName = "A row and a column leave a bomb")]
    public void Settles_a_swap(string rows, int x, int y, Direction direction, string settled)
    {
        TestBoard board = new(rows);
        board.Swap(x, y, direction);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }
}
