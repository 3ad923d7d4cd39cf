namespace Custom.Tests.Play;

public sealed class LevelCheatsTests
{
    [TestCase(true, 2, ExpectedResult = 200)]
    [TestCase(false, 2, ExpectedResult = 0)]
    public int A_star_wins_the_level_for_testers_only(bool isTesting, int star)
    {
        Define.IsDeploy = !isTesting;
        try
        {
            var session = new CustomPlayGameController(new CustomGameInitializer());
            TextBoard.Load(session, "abc\nbca\ncab", moves: 5);
            session.StartGame();
            for (var i = 0; i < 200 && session.GetCurrentStateIndex() != GameStateIndex.READY; i++) session.Update();
            new LevelCheats(() => session, () => 1).OnPointerDownStar([100, 200, 300], star);
            return session.Score;
        }
        finally
        {
            Define.IsDeploy = true;
        }
    }
}
