namespace Dovudaz.Tests.Entities;

/// <summary>Special behavior of blockers, apart from taking damage.</summary>
public sealed class BlockerTests
{
    [TestCase("#GROUP #GROUP3 #GROUP b", ". . #GROUP b", TestName = "A destroyed blocker destroys its group")]
    [TestCase("#GROUP2 #GROUP #GROUP b", "#GROUP #GROUP #GROUP b", TestName = "A damaged blocker does not affect its group")]
    [TestCase("LAMP LAMP LAMP b", "LAMP0 LAMP LAMP b", TestName = "A lit lamp waits for its group")]
    [TestCase("LAMP LAMP0 LAMP b", ". . LAMP b", TestName = "The last lamp destroys the whole group")]
    [TestCase("LAMP0 LAMP LAMP b", "LAMP0 LAMP LAMP b", TestName = "A lit lamp ignores hits")]
    public void Groups_are_destroyed_together(string row, string expected)
    {
        TestBoard board = new(row); // the first two blockers are in the same group
        ((DurabilityAndGroupParameter)board[2, 0].Piece!.GetParameter()).Group = 1;
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [Test]
    public void Hit_goal_blockers_are_destroyed_by_the_last_hit()
    {
        HitEntityMission goal = new(new HitMissionBlockerPiece()) { Parameter = { Goal = 3 } };
        TestBoard board = new("#GOAL #GOAL #GOAL", missions: [goal, PlainGame.EndlessGoal()]);
        board.Hit(0, 0);
        board.Hit(1, 0);
        Assert.That(board.ToString(), Is.EqualTo("#GOAL #GOAL #GOAL"));
        board.Hit(1, 0);
        Assert.That(board.ToString(), Is.EqualTo("..."));
        Assert.That(goal.GetRemainCount(board.Session), Is.Zero);
    }

    [TestCase("a #2 OLINE #2 #2", ". # . #2 #2", TestName = "A line ends where it destroys the piece")]
    [TestCase("a #2 OLINE2 #2 #2", ". # OLINE ##", TestName = "A line continues if the piece is only damaged")]
    public void Line_resistance_piece_stops_lines(string row, string expected)
    {
        TestBoard board = new(row);
        board.Use(new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true), board[0, 0]);
        Assert.That(board.ToString().Replace(" ", ""), Is.EqualTo(expected.Replace(" ", "")));
    }

    [Test]
    public void Chain_obstacles_destroy_their_neighbors()
    {
        TestBoard board = new("#CHAIN #CHAIN b #CHAIN/#3 #CHAIN b b");
        board.Hit(0, 1);
        Assert.That(board.ToString(), Is.EqualTo(". . . #CHAIN/# . . b"));
    }

    [TestCase("OSHADE", 3, 0, "..../..../..**/..**", TestName = "At a corner")]
    [TestCase("OSHADE", 1, 1, "..../***./***./***.", TestName = "Inside the board")]
    [TestCase("[SHADE]", 1, 1, "****/****/****/****", TestName = "A large piece")]
    public void Shade_blocker_leaves_shade_around_itself(string symbol, int x, int y, string expected)
    {
        var rows = Enumerable.Range(0, 4).Select(row => string.Join(' ', Enumerable.Range(0, 4).Select(column => (column, 3 - row) == (x, y) ? symbol : ".")));
        TestBoard board = new(string.Join('/', rows));
        board[x, y].DestroyEntityWithAbility(board.Session, board[x, y].Piece, HitType.NONE);
        Assert.That(board.Map(tile => tile.GetEntity(EntityIndex.NORMAL_SHADE) is NormalShade { Durability: 2 } ? '*' : '.'), Is.EqualTo(expected));
    }

    [TestCase(RegenerateType.RegenerateByOne, 2)]
    [TestCase(RegenerateType.RegenerateAll, 3)]
    public void Blocker_regenerates_after_a_turn_without_hits(RegenerateType type, int expected)
    {
        TestBoard board = new("a b");
        RegenerateBlockerPiece piece = new(type, 3);
        board[0, 0].SetEntity(piece);
        board.Hit(0, 0);
        board.Hit(0, 0);
        Assert.That((piece.Regenerate(), piece.Durability), Is.EqualTo((false, 1)), "hit during the turn");
        Assert.That((piece.Regenerate(), piece.Durability), Is.EqualTo((true, expected)), "not hit during the turn");
    }

    [Test]
    public void Invincible_pieces_protect_the_tile_below()
    {
        TestBoard board = new("OTURNS2:2 b");
        ((MovableTurnInvincibleBlockerPiece)board[0, 0].Piece!).IsInvincible = true;
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo("OTURNS2:2 b"));
    }

    [Test]
    public void Every_hit_switches_between_fixed_and_movable()
    {
        TestBoard board = new("OSTOPS3 #/b #");
        board.Hit(0, 1);
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo("OSTOPS2 #/. #"));
        board.Hit(0, 1);
        Assert.That(board.ToString(), Is.EqualTo(". #/OSTOPS #"));
    }

    [TestCase(true, 1)]
    [TestCase(false, 2)]
    public void Only_caught_moles_count(bool isHit, int remaining)
    {
        DestroyEntityMission goal = new(new MovingMolePiece()) { Parameter = { Goal = 2 } };
        TestBoard board = new("MOLE a a b/b b c a", missions: [goal, PlainGame.EndlessGoal()]);
        if (isHit) board.Hit(0, 1);
        else board.Swap(3, 0, Direction.UP);
        Assert.That(board[0, 1].Piece, Is.Null);
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(remaining));
    }

    [Test]
    public void Rechargeable_blocker_expires_and_stays_on_the_board()
    {
        TestBoard board = new(". ./[RECHARGE] .");
        var block = (PermanentRechargeableBlockerPiece)board[0, 0].Piece!;
        List<(int, int, int, bool)> states = [];
        for (var i = 0; i < 5; i++)
        {
            board.Use(new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true), board[1, 0]);
            states.Add((block.Durability, block.RechargeCount, block.DurabilityOverCount, block.IsExpired));
        }

        Assert.That(states, Is.EqualTo(new[]
        {
            (1, 1, 0, false), (2, 0, 1, false), (1, 0, 1, false), (0, 0, 2, true), (0, 0, 2, true),
        }));
        Assert.That(board[1, 1].Piece, Is.SameAs(block));
    }

    [TestCase(2, 2, 1, 1, 4)]
    [TestCase(2, 3, 1, 0, 6)]
    [TestCase(0, 3, 1, 0, 1)] // a level that doesn't set the size
    [TestCase(2, 2, 2, 0, 0)] // the piece would reach beyond the edge of the board
    public void Large_piece_covers_its_rectangle(int width, int height, int x, int y, int covered)
    {
        TestBoard board = new("abc/bca/cab");
        board[x, y].SetEntity(new FixedSpecialRectBlockerPiece(1, 5, width, height));
        Assert.That(board.Session.Tiles.Count(tile => tile.HasEntity(EntityIndex.FIXED_SPECIAL_RECT_BLOCKER_PIECE)), Is.EqualTo(covered));
    }

    [Test]
    public void Treasure_blocker_throws_treasures_when_destroyed()
    {
        TestBoard board = new("b c b c/c b c b/. . b c/[TREASURE] . c b");
        board.Hit(0, 0);
        Assert.That(board.Session.GetEntityCount(EntityIndex.TREASURE_PIECE), Is.EqualTo(3));
    }
}
