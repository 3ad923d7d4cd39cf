namespace Custom.Tests.States;

/// <summary>After a win every move that is left is worth the bonus once, and every piece that goes off its own score.</summary>
public sealed class BonusTimeTests
{
    [TestCase("bcbc_", 3, TestName = "Fewer moves than fruits")]
    [TestCase("bcbc_", 9, TestName = "More moves than fruits")]
    [TestCase("bcb%c", 0, TestName = "No moves: what lies there goes off all the same")]
    [TestCase("b c WALKER*a b c", 2, TestName = "A bomb that cannot be reached is left out")]
    public void Pays_each_move_once(string row, int moves)
    {
        GameBoard board = Win(row, moves);
        var (score, pieces) = (board.Session.Score, CountPieces(board));
        board.Session.StartBonusTime();
        board.Settle();
        AssertPaid(board, score, pieces, moves);
        Assert.That(board.Session.PlayingTiles.Exists(tile => tile.Piece is BombPiece or LinePiece or RainbowPiece && !tile.HasLayer(Layer.FOLLOWER)), Is.False);
    }

    [TestCase(0)]
    [TestCase(10)]
    [TestCase(100)]
    public void Skipping_it_loses_nothing(int frames)
    {
        GameBoard board = Win("bcbc_", 6);
        var (score, pieces) = (board.Session.Score, CountPieces(board));
        board.Session.StartBonusTime();
        for (var i = 0; i < frames; i++) board.Session.Update();
        board.Session.StopBonusTime();
        AssertPaid(board, score, pieces, moves: 6);
    }

    private static GameBoard Win(string row, int moves)
    {
        GameBoard board = new($"a a b _ _/_ _ a _ _/{(row.Contains(' ') ? row : string.Join(' ', row.AsEnumerable()))}", moves + 1, missions: GameBoard.Collect(1));
        board.Swap(2, 1, Direction.UP);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.SUCCESS));
        return board;
    }

    private static int CountPieces(GameBoard board) => board.Session.Tiles.Count(tile => tile.Piece is not null);

    private static void AssertPaid(GameBoard board, int score, int pieces, int moves)
    {
        var gone = pieces - CountPieces(board);
        Assert.That(board.Session.Score - score, Is.EqualTo(moves * (int)ScoreVariableManager.GetValue(ScoreVariableKey.BonusScore)
            + gone * EntityScoreManager.GetDestroyScore(EntityIndex.NORMAL_PIECE)));
    }
}
