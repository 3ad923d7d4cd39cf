namespace Dovudaz.Tests.Steps;

public sealed class TimeCountStepTests
{
    [TestCase(2, 3, GameStateIndex.READY)]
    [TestCase(1, 4, GameStateIndex.FAIL)]
    [TestCase(1, 3, GameStateIndex.SUCCESS)]
    public void Expired_bomb_loses_the_level_unless_the_goals_are_met(int time, int goal, GameStateIndex expected)
    {
        DestroyEntityMission mission = new(new NormalPiece(new(0))) { Parameter = { Goal = expected == GameStateIndex.READY ? 100 : goal } };
        TestBoard board = new("a a b !c/b c a d", game: new PlainGame(new CheckTimeCountStep()), missions: mission);
        var bomb = (TimeBombPiece)board[3, 1].Piece!;
        bomb.TimeCount = time;
        board.Swap(2, 0, Direction.UP);
        Assert.That((board.Session.GetCurrentStateIndex(), bomb.TimeCount), Is.EqualTo((expected, time - 1)));
        if (expected != GameStateIndex.FAIL) return;

        board.Session.ContinueGame(5);
        Assert.That(board.Session.Settle());
        Assert.That((board.Session.GetCurrentStateIndex(), bomb.TimeCount, board.Session.AllowedMove), Is.EqualTo((GameStateIndex.READY, 5, 19)));
    }
}
