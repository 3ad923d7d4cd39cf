namespace Dovudaz.Tests.Steps;

/// <summary>Changes of obstacles at the end of a turn.</summary>
public sealed class RecoveryStepTests
{
    // A match far from the piece ends the turn. A booster doesn't.
    [TestCase("OHEALS2", false, "OHEALS", TestName = "Piece heals if it wasn't hit")]
    [TestCase("OHEALS", true, "OHEALS2", TestName = "Piece doesn't heal after a hit")]
    public void Regenerating_piece_heals_only_if_it_was_not_hit(string piece, bool isHit, string expected)
    {
        TestBoard board = new($"{piece} # a a b/# # b c a", game: new(new CheckRegenerateStep()));
        if (isHit) board.Hit(0, 1);
        board.Swap(4, 0, Direction.UP);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }

    [Test]
    public void Turn_invincible_piece_is_invincible_every_other_turn()
    {
        TestBoard board = new("OTURNS9 # a a b/# # b c a", game: new(new CheckInvincibleChangeStep()));
        board.Hit(0, 1);
        board.Swap(4, 0, Direction.UP);
        board.Hit(0, 1);
        Assert.That(board.ToString(), Does.StartWith("OTURNS8 "));
    }

    [TestCase("c:", 1, 1, TestName = "One hidden mole moves to a shaded tile, the other counts as caught")]
    [TestCase("c", 0, 2, TestName = "Hidden moles count as caught without a shaded tile")]
    [TestCase("=c:", 0, 2, TestName = "Hidden moles count as caught if the shaded tile is locked")]
    public void Hidden_moles_move_to_shaded_tiles(string tile, int moles, int caught)
    {
        DestroyEntityMission goal = new(new MovingMolePiece()) { Parameter = { Goal = 9 } };
        TestBoard board = new($"MOLE a a b/MOLE b c a/b c b {tile}", game: new(new CheckMovingMoleStep()), missions: [goal, PlainGame.EndlessGoal()]);
        board[0, 1].SplashHitAsync(board.Session, board[1, 1], HitType.MATCH, hitEntity: null, hitAbility: null);
        board.Swap(3, 1, Direction.UP);
        Assert.That(board.Session.GetEntityCount(EntityIndex.MOVING_MOLE_PIECE), Is.EqualTo(moles));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(9 - caught));
    }
}
