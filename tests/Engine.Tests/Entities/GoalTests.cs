namespace Dovudaz.Tests.Entities;

public sealed class GoalTests
{
    [TestCase("TREASURE . ./GOALa a b/c c a", true, TestName = "A treasure is collected on its goal")]
    [TestCase("TREASURE . ./a a b/GOALc c a", false, TestName = "A treasure above its goal is not collected")]
    [TestCase(". . ./CHEST . ./a GOALa b/c c a", true, TestName = "A large treasure needs only one goal tile")]
    [TestCase("=FALLS4TREASURE . ./GOALa a b/c c a", true, TestName = "A lock on a treasure is destroyed at its goal")]
    public void Treasures_are_collected_at_their_goals(string rows, bool isCollected)
    {
        DestroyEntityMission goal = new(new TreasurePiece()) { Parameter = { Goal = 1 } };
        TestBoard board = new(rows, missions: goal);
        board.Hit(0, board.Session.Height - 1);
        Assert.That(board.Session.GetEntityCount(EntityIndex.TREASURE_PIECE), Is.EqualTo(1), "a hit doesn't collect the treasure");

        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetEntityCount(EntityIndex.TREASURE_PIECE), Is.EqualTo(isCollected ? 0 : 1));
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(isCollected ? GameStateIndex.SUCCESS : GameStateIndex.READY));
    }

    [Test]
    public void Counter_counts_every_match_and_every_ability_once()
    {
        HitEntityMission goal = new(new FixedBlockerPiece(1)) { Parameter = { Goal = 10 } };
        TestBoard board = new(". . a/a a b/. . c/COUNTER . d", missions: goal);
        board.Swap(2, 2, Direction.UP);
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(9));

        board.Use(new HitAllAbility(), board[0, 0]);
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(8));
    }

    [TestCase("a: b:/c:PUZZLE d", "1,0 0,1", true)]
    [TestCase("a: b:/c:PUZZLE d", "0,0 0,1 1,1", false)]
    [TestCase("a b/cPUZZLE d", "", false)]
    public void Puzzle_is_complete_when_its_last_shade_is_gone(string rows, string hits, bool remains)
    {
        TestBoard board = new(rows);
        foreach (var hit in hits.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Assert.That(board.Session.GetEntityCount(EntityIndex.PUZZLE), Is.EqualTo(1));
            board[hit[0] - '0', hit[2] - '0'].Hit(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        }

        Assert.That(board.Session.GetEntityCount(EntityIndex.PUZZLE), Is.EqualTo(remains ? 1 : 0));
    }
}
