namespace Dovudaz.Tests.Tapping;

/// <summary>Groups of one colour go at a touch, special pieces that lie together combine.</summary>
public sealed class TapTests
{
    [TestCase("a a b/c a b/b c c", 0, 2, "..b/c.b/bcc", 1, TestName = "A group goes")]
    [TestCase("a a b/c a b/b c c", 0, 0, "aab/cab/bcc", 0, TestName = "One alone stays, and no move is spent")]
    [TestCase("a a b/c =BLOCKa b/b a c", 0, 2, "..b/cab/bac", 1, TestName = "What is held joins no group, and nothing beyond it does")]
    [TestCase("b b b b/a a a b/a b a a/b a b a", 0, 2, "..../.b../bbbb/babb", 1, TestName = "What falls into a row doesn't match")]
    [TestCase("a b a/b * b/c b c", 1, 1, ".../.../...", 1, TestName = "A special piece without a colour goes off")]
    public void A_touch(string rows, int x, int y, string after, int used)
    {
        var board = Play(rows);
        Assert.That(board.Session.Play(board[x, y]));
        Assert.That((board.ToString().Replace(" ", ""), board.Session.UsedMove), Is.EqualTo((after.Replace(" ", ""), used)));
    }

    [TestCase(false, "a b a/* * b/c b c", new[] { 3, 4 }, TestName = "Two bombs side by side")]
    [TestCase(true, "a * a/- * b/c b c", new[] { 3, 4, 7 }, TestName = "All that hang together")]
    public void Special_pieces_combine(bool isChain, string rows, int[] merged)
    {
        MergeSpecialPieceMission bombs = new(new BombPiece(ColorIndex.ALL), new BombPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        var board = Play(rows, isChain ? new ChainMergeInteractionStrategy() : new AdjacentMergeInteractionStrategy(), bombs);
        var merge = board.Session.Initializer.InteractionStrategy.CreateInteractionInfos(board.Session, null).OfType<MergeCondition>()
            .First(merge => merge.InputTiles.Any(tile => tile.Index == 4));
        Assert.That(merge.MergeTiles.Select(tile => tile.Index).Order(), Is.EqualTo(merged));
        Assert.That(board.Session.Play(board[1, 1]));
        Assert.That(board.Session.UsedMove, Is.EqualTo(1));
        Assert.That(merged.Select(index => board.Session.Tiles[index].Piece), Is.All.Null);
        Assert.That(bombs.Parameter.Goal, Is.EqualTo(8), "the goal on such pairs");
    }

    private static TestBoard Play(string rows, IInteractionStrategy? strategy = null, params Mission[] missions) => new(rows, missions: missions, game: new()
    {
        InteractionStrategy = strategy ?? new ChainMergeInteractionStrategy(),
        MatchConditions = [new SameMatchCondition(hasColor: false)],
        MergeConditions = [.. new PlainGame().MergeConditions.Where(merge => merge.EntityIndex1.IsSpecialPiece() && merge.EntityIndex2.IsSpecialPiece())],
        States = [new ReadyGameState(), new SameMatchPlayGameState(), new AfterPlayGameState([new CheckColorConnectedStep()])],
    });
}
