namespace Dovudaz.Tests.Session;

public sealed class PlayTests
{
    // Each case: a board without creators, a swap, and the board after it has settled.
    [TestCase("aab/bca", 2, 0, Direction.UP, ".../bcb", TestName = "Three in a row are cleared")]
    [TestCase("bac/acb", 0, 0, Direction.RIGHT, "bac/acb", TestName = "A swap without a match is undone")]
    [TestCase("..c/..b/baa/abc", 0, 0, Direction.UP, ".../.../.cb/bbc", TestName = "Pieces fall, and slide sideways where none comes from above")]
    [TestCase("# . #/. . #2/b a a/a b c", 0, 0, Direction.UP, "#.#/..#/.../bbc", TestName = "Boxes stay and are damaged by adjacent matches")]
    [TestCase("aaba/bcac", 2, 0, Direction.UP, ". . |a ./b c b c", TestName = "Four in a row leave a vertical line piece")]
    [TestCase("aabaa/bcacb", 2, 0, Direction.UP, "..%../bcbcb", TestName = "Five in a row leave a rainbow piece")]
    [TestCase("bab/cac/aba/cac", 1, 0, Direction.UP, ". . ./b . b/c *a c/c b c", TestName = "A row and a column leave a bomb")]
    public void Swap_leads_to_the_expected_board(string rows, int x, int y, Direction direction, string expected)
    {
        TestBoard board = new(rows);
        board.Swap(x, y, direction);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [TestCase("aab/bca", 2, 19, TestName = "A match costs a move")]
    [TestCase("b c -a/c b *b", 2, 19, TestName = "Merging two special pieces costs a move")]
    [TestCase("bac/acb", 2, 20, TestName = "An undone swap costs no move")]
    public void Only_successful_swaps_cost_a_move(string rows, int x, int movesLeft)
    {
        TestBoard board = new(rows);
        board.Swap(x, 0, Direction.UP);
        Assert.That((board.Session.AllowedMove, board.Session.UsedMove), Is.EqualTo((movesLeft, 20 - movesLeft)));
    }

    [Test]
    public void Match_is_found_while_a_piece_below_it_is_being_eaten()
    {
        TestBoard? board = null;
        board = new("d b e/e a d/b c b/#PERMANENT FILLERa #PERMANENT/#PERMANENT . #PERMANENT",
            view: FakeView.Create(() => board?.Session.Clock.Wait(0.1f) ?? Task.CompletedTask).View);
        board.Hit(1, 2);
        Assert.That(board.Session.Initializer.InteractionStrategy.IsUnstable(board.Session, null), Is.False);
    }

    [TestCase(9)]
    [TestCase(86)]
    public void Move_is_possible_after_a_shuffle_and_its_cascades(int seed)
    {
        TestBoard board = new("+ + + + +/? ? ? ? ?/# ? FILLER? ? #/? # ? # ?/# FILLER? ? FILLER? #", seed, game: new(PlainGame.AllSteps()));
        Assert.That(InteractionHelper.IsInteractable(board.Session, null));
    }

    [Test]
    public void Pieces_do_not_stop_in_a_gap_above_a_lock()
    {
        TestBoard board = new("+ +/a b/~ c/=. d/. e");
        board.Hit(1, 0);
        Assert.That((board[0, 1].Piece is null, board[0, 2].Piece is null), Is.EqualTo((false, true)));
    }

    [Test]
    public void Boosters_used_during_a_swap_all_run_afterwards()
    {
        TaskCompletionSource swap = new();
        var (view, fake) = FakeView.Create();
        fake.SetAnimation(nameof(IPlayGameView.OnSwap), () => swap.Task);
        TestBoard board = new("a a b . ./b c a # #", view: view);
        board.Session.HandleUserInput([board[2, 0], board[2, 1]]);
        foreach (var box in (Tile[])[board[3, 0], board[4, 0]]) board.Session.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [box]);
        swap.SetResult();
        board.Session.Settle();
        Assert.That(board.ToString(), Is.EqualTo("...../bcb.."));
    }
}
