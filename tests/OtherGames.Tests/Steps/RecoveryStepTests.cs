namespace Dovudaz.Tests.Steps;

/// <summary>What obstacles do by themselves when a turn has ended.</summary>
public sealed class RecoveryStepTests
{
    // A match far from the piece ends the turn; a booster does not.
    [TestCase("OHEALS2", false, "OHEALS", TestName = "Left alone, it heals")]
    [TestCase("OHEALS", true, "OHEALS2", TestName = "Hit, it does not")]
    public void Heals_in_a_quiet_turn(string piece, bool isHit, string expected)
    {
        TestBoard board = new($"{piece} # a a b/# # b c a", game: new(new CheckRegenerateStep()));
        if (isHit) board.Hit(0, 1);
        board.Swap(4, 0, Direction.UP);
        Assert.That(board.ToString(), Does.StartWith(expected + " "));
    }

    [Test]
    public void Is_invincible_every_other_turn()
    {
        TestBoard board = new("OTURNS9 # a a b/# # b c a", game: new(new CheckInvincibleChangeStep()));
        board.Hit(0, 1);
        board.Swap(4, 0, Direction.UP);
        board.Hit(0, 1);
        Assert.That(board.ToString(), Does.StartWith("OTURNS8 "));
    }

    [TestCase("c:", 1, 1, TestName = "One mole comes up again, the other counts as caught")]
    [TestCase("c", 0, 2, TestName = "Both are caught where there is no shade")]
    [TestCase("=c:", 0, 2, TestName = "or where the piece is locked")]
    public void Moles_come_up_in_the_shade(string place, int moles, int caught)
    {
        DestroyEntityMission goal = new(new MovingMolePiece()) { Parameter = { Goal = 9 } };
        TestBoard board = new($"MOLE a a b/MOLE b c a/b c b {place}", game: new(new CheckMovingMoleStep()), missions: [goal, PlainGame.EndlessGoal()]);
        board[0, 1].SplashHitAsync(board.Session, board[1, 1], HitType.MATCH, hitEntity: null, hitAbility: null);
        board.Swap(3, 1, Direction.UP);
        Assert.That(board.Session.GetEntityCount(EntityIndex.MOVING_MOLE_PIECE), Is.EqualTo(moles));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(9 - caught));
    }
}
