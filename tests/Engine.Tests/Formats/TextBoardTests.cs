namespace Dovudaz.Tests.Formats;

public sealed class TextBoardTests
{
    private static IEnumerable<string> Symbols => Legend.Rows.Select(row => row.Symbol).Where(symbol => symbol.Length > 0);

    [Test]
    public void Symbols_are_unique() => Assert.That(Symbols, Is.Unique);

    [TestCaseSource(nameof(Symbols))]
    public void Printed_board_can_be_read_again(string symbol)
    {
        var template = Legend.Rows.First(row => row.Symbol == symbol).Template;
        var piece = template.Layer == Layer.COVER ? "a" : "";
        var board = new TestBoard($". . . ./. . . ./. . . ./:{symbol}{piece} . . .");
        Assert.That(board[0, 0].GetEntity(template.Index), Is.Not.Null);
        Assert.That(new TestBoard(board.ToString()).ToString(), Is.EqualTo(board.ToString()));
    }

    [Test]
    public void Any_two_entities_on_a_tile_can_be_printed_and_read_again()
    {
        using var _ = Assert.EnterMultipleScope();
        foreach (var (upper, lower) in Legend.Rows.SelectMany(_ => Legend.Rows, (first, second) => (first.Template, second.Template)))
        {
            if (upper.Layer <= lower.Layer) continue;
            var cell = TextBoard.Print(visible: true, canPassThroughPiece: true, [lower, upper], entity => TextBoard.Print(entity, Legend.Rows));
            Assert.That(TextBoard.ReadTile(0, 0, cell, Legend.Rows).Entities!.Select(entity => entity!.Index), Is.EqualTo([lower.Index, upper.Index]), cell);
        }
    }
}
