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

    [Test]
    public void Whatever_lies_on_each_other_is_read_as_it_was()
    {
        using var _ = Assert.EnterMultipleScope();
        foreach (var (upper, lower) in Legend.Rows.SelectMany(_ => Legend.Rows, (one, other) => (one.Template, other.Template)))
        {
            if (upper.Layer <= lower.Layer || upper.Layer == Layer.BOSS) continue; // bosses only come in play
            var cell = TextBoard.Print(visible: true, canPassThroughPiece: true, [lower, upper], entity => TextBoard.Print(entity, Legend.Rows));
            Assert.That(TextBoard.ReadTile(0, 0, cell, Legend.Rows).Entities!.Select(entity => entity!.Index), Is.EqualTo([lower.Index, upper.Index]), cell);
        }
    }
}
