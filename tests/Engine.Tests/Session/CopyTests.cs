namespace Dovudaz.Tests.Session;

public sealed class CopyTests
{
    private const string Board = "++++++/??????/???#??/??????/??????";

    [Test]
    public void A_copy_foresees_the_session_and_leaves_it_alone()
    {
        TestBoard board = new(Board, game: new PlainGame(new CheckShuffleStep(), new CountingStep()));
        for (var move = 0; move < 10; move++)
        {
            var hint = board.Session.GetInteractionInfo()!.InputTiles;
            var before = Describe(board.Session);
            using var copy = board.Session.Clone();
            Play(copy, hint);
            Assert.That(Describe(board.Session), Is.EqualTo(before), "untouched by its copy");

            Play(board.Session, hint);
            Assert.That(Describe(board.Session), Is.EqualTo(Describe(copy)));
        }
    }

    private static void Play(PlayGameController session, Tile[] tiles) =>
        Assert.That(session.Play(Array.ConvertAll(tiles, tile => session.Tiles[tile.Index])));

    private static string Describe(PlayGameController session)
    {
        var steps = ((AfterPlayGameState)session.GetState(GameStateIndex.AFTER_PLAY)!).Steps;
        return $"{TextBoard.Print(session)}\n{session.Score} points, {session.AllowedMove} moves, {session.Random.ReferenceCount} draws, "
            + $"{session.Missions[0]!.GetRemainCount(session)} left, {steps.OfType<CountingStep>().Single().Turns} turns";
    }

    private sealed class CountingStep : AfterMatchStep
    {
        public int Turns { get; private set; }

        public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
        {
            if (!timePaused) Turns++;
            return Finished;
        }
    }
}
