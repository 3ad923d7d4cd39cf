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
        var board = Load($". . . .\n. . . .\n. . . .\n:{symbol}{piece} . . .");
        Assert.That(board.GetTile(0)!.GetEntity(template.Index), Is.Not.Null);
        Assert.That(TextBoard.Print(Load(TextBoard.Print(board))), Is.EqualTo(TextBoard.Print(board)));
    }

    private static PlayGameController Load(string board)
    {
        PlayGameController session = new(new PlainGame(), seed: 1);
        TextBoard.Load(session, board, missions: PlainGame.EndlessGoal());
        return session;
    }
}
