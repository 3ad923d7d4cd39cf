namespace Dovudaz.Tests.Entities;

public sealed class CollectorTests
{
    // The move matches three red pieces. Each of the two vaults needs two.
    [TestCase(0, ". . . VAULTa1c/b c b d", TestName = "By default, the lower vault is served first")]
    [TestCase(1, ". . . c/b c b VAULTa1d", TestName = "The vault with the lower order is served first")]
    public void Every_piece_goes_to_only_one_collector(int lowerOrder, string expected)
    {
        TestBoard board = new("a a b VAULTa2c/b c a VAULTa2d");
        ((CollectColorLock)board[3, 0].GetEntity(Layer.LOCK)!).Parameter.Order = lowerOrder;
        using var copy = board.Session.Clone();
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.ToString(), Is.EqualTo(expected));
        Assert.That(TextBoard.Print(copy), Does.Contain("VAULTa2c").And.Contain("VAULTa2d"), "clones have their own collectors");
    }

    [Test]
    public void Collectors_outside_the_current_section_are_skipped()
    {
        TestBoard board = new("a a b VAULTa4d/b c a c/d b c VAULTa4c");
        board.Session.ChangeCamera(new() { X = new(0, 3), Y = new(1, 2) });
        board.Swap(2, 1, Direction.UP);
        Assert.That(board.ToString(), Is.EqualTo(". . . VAULTa1d/b c b c/d b c VAULTa4c"));
    }

    [Test]
    public void Collectors_work_again_after_the_board_is_reset()
    {
        TestBoard board = new("a a b VAULTa4c/b c a d");
        using var copy = board.Session.Clone();
        for (var time = 0; time < 2; time++)
        {
            copy.CloneTilesFrom(board.Session);
            copy.Play(copy.GetTile(2, 0)!, copy.GetTile(2, 1)!);
            Assert.That(TextBoard.Print(copy), Does.Contain("VAULTa1c"));
        }
    }

    [Test]
    public void Collector_is_destroyed_when_all_pieces_have_arrived()
    {
        List<TaskCompletionSource> flights = [];
        var (view, fake) = FakeView.Create();
        fake.SetAnimation(nameof(IPlayGameView.OnCollectEntity), () =>
        {
            flights.Add(new());
            return flights[^1].Task;
        });
        TestBoard board = new("a a b VAULTa3c/b c a d", view: view);
        board.Session.HandleUserInput([board[2, 0], board[2, 1]]);
        for (var frame = 0; frame < 100; frame++) board.Session.Update();
        Assert.That(flights, Has.Count.EqualTo(3));

        foreach (var flight in flights.AsEnumerable().Reverse())
        {
            Assert.That(board[3, 1].HasLayer(Layer.LOCK));
            Assert.That(board.Session.GetCurrentStateIndex(), Is.Not.EqualTo(GameStateIndex.READY), "the board waits");
            flight.SetResult();
        }

        Assert.That(board.Session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("...c/bcbd"));
    }

    [Test]
    public void Full_cannon_clears_everything_in_its_direction()
    {
        TestBoard board = new("#3 . . ./#3 . . ./. a a b/CANNONa b c a");
        board.Swap(3, 0, Direction.UP);
        Assert.That(board.ToString(), Is.EqualTo("..../..../..../.bcb"));
    }

    [TestCase("PALETTE", 2, 2, TestName = "A palette ignores direct hits")]
    [TestCase("MOSAIC", 2, 1, TestName = "A direct hit removes a color from a mosaic")]
    public void Hits_remove_colors_from_the_list(string symbol, int afterMatch, int afterHit)
    {
        TestBoard board = new($". . a/a a b/. . d/{symbol} . e");
        var piece = (BaseCollectColorPiece)board[0, 0].Piece!;
        board.Swap(2, 2, Direction.UP);
        Assert.That(piece.Durability, Is.EqualTo(afterMatch));

        board.Hit(1, 1);
        Assert.That(piece.Durability, Is.EqualTo(afterHit));
    }

    [Test]
    public void Full_palette_hits_the_whole_board()
    {
        TestBoard board = new(". . a/a a b/. . d/PALETTE . e");
        ((BaseCollectColorPiece)board[0, 0].Piece!).Parameter.ColorIndices = [0];
        board.Swap(2, 2, Direction.UP);
        Assert.That(board.ToString(), Is.EqualTo(".../.../.../..."));
    }
}
