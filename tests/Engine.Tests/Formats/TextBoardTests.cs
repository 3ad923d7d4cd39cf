namespace Dovudaz.Tests.Formats;

public sealed class TextBoardTests
{
    private static IEnumerable<string> Symbols => Legend.Rows.Select(row => row.Symbol).Where(symbol => symbol.Length > 0);

    [Test]
    public void Every_symbol_stands_for_one_entity() => Assert.That(Symbols, Is.Unique);

    [TestCaseSource(nameof(Symbols))]
    public void Reads_what_it_prints(string symbol)
    {
        var template = Legend.Rows.First(row => row.Symbol == symbol).Template;
        var piece = template.Layer == Layer.COVER ? "a" : "";
        var board = new TestBoard($". . . ./. . . ./. . . ./:{symbol}{piece} . . .");
        Assert.That(board[0, 0].GetEntity(template.Index), Is.Not.Null);
        Assert.That(new TestBoard(board.ToString()).ToString(), Is.EqualTo(board.ToString()));
    }
}
