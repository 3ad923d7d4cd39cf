namespace Dovudaz.Tests.Tapping;

public sealed class TapTests
{
    [TestCase("a a b/c a b/b c c", 0, 2, "..b/c.b/bcc", 1, TestName = "Tap removes a group")]
    [TestCase("a a b/c a b/b c c", 0, 0, "aab/cab/bcc", 0, TestName = "Tap on a single piece removes nothing and uses no move")]
    [TestCase("a a b/c =BLOCKa b/b a c", 0, 2, "..b/cab/bac", 1, TestName = "Locked pieces belong to no group and don't connect other pieces")]
    [TestCase("b b b b/a a a b/a b a a/b a b a", 0, 2, "..../.b../bbbb/babb", 1, TestName = "Falling pieces don't match after a tap")]
    [TestCase("a b a/b * b/c b c", 1, 1, ".../.../...", 1, TestName = "Tap activates a special piece without a color")]
    public void Tap(string rows, int x, int y, string after, int used)
    {
        var board = Play(rows);
        Assert.That(board.Session.Play(board[x, y]));
        Assert.That((board.ToString().Replace(" ", ""), board.Session.UsedMove), Is.EqualTo((after.Replace(" ", ""), used)));
    }

    [TestCase(false, "a b a/* * b/c b c", new[] { 3, 4 }, TestName = "Tap merges two adjacent bombs")]
    [TestCase(true, "a * a/- * b/c b c", new[] { 3, 4, 7 }, TestName = "Tap merges all connected special pieces")]
    public void Special_pieces_merge(bool isChain, string rows, int[] merged)
    {
        MergeSpecialPieceMission bombs = new(new BombPiece(ColorIndex.ALL), new BombPiece(ColorIndex.ALL)) { Parameter = { Goal = 9 } };
        var board = Play(rows, isChain ? new ChainMergeInteractionStrategy() : new AdjacentMergeInteractionStrategy(), bombs);
        var merge = board.Session.Initializer.InteractionStrategy.CreateInteractionInfos(board.Session, null).OfType<MergeCondition>()
            .First(merge => merge.InputTiles.Any(tile => tile.Index == 4));
        Assert.That(merge.MergeTiles.Select(tile => tile.Index).Order(), Is.EqualTo(merged));
        Assert.That(board.Session.Play(board[1, 1]));
        Assert.That(board.Session.UsedMove, Is.EqualTo(1));
        Assert.That(merged.Select(index => board.Session.Tiles[index].Piece), Is.All.Null);
        Assert.That(bombs.Parameter.Goal, Is.EqualTo(8), "merges that are left for the goal");
    }

    private static TestBoard Play(string rows, IInteractionStrategy? strategy = null, params Mission[] missions) => new(rows, missions: missions, game: new()
    {
        InteractionStrategy = strategy ?? new ChainMergeInteractionStrategy(),
        MatchConditions = [new SameMatchCondition(hasColor: false)],
        MergeConditions = [.. new PlainGame().MergeConditions.Where(merge => merge.EntityIndex1.IsSpecialPiece() && merge.EntityIndex2.IsSpecialPiece())],
        States = [new ReadyGameState(), new SameMatchPlayGameState(), new AfterPlayGameState([new CheckColorConnectedStep()])],
    });
}
