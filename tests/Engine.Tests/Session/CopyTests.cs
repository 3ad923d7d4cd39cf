using Dovudaz.BinarySerializer;

namespace Dovudaz.Tests.Session;

public sealed class CopyTests
{
    private const string Board = "++++++/??????/???#??/??????/??????";

    [Test]
    public void Clone_plays_like_its_session_and_does_not_change_it()
    {
        TestBoard board = new(Board, game: new PlainGame(new CheckShuffleStep(), new CountingStep()));
        for (var move = 0; move < 10; move++)
        {
            var hint = board.Session.GetInteractionInfo()!.InputTiles;
            var before = Describe(board.Session);
            using var copy = board.Session.Clone();
            Play(copy, hint);
            Assert.That(Describe(board.Session), Is.EqualTo(before), "unchanged by its clone");

            Play(board.Session, hint);
            Assert.That(Describe(board.Session), Is.EqualTo(Describe(copy)));
        }
    }

    [Test]
    public void Clone_has_the_same_entities_on_every_tile()
    {
        foreach (var symbol in Legend.Rows.Select(row => row.Symbol).Where(symbol => symbol.Length > 0))
        {
            PlayGameController session = new(new PlainGame(), seed: 1);
            TextBoard.Load(session, $". . . a\n. . . .\n. . . .\n:2{symbol} . . .", missions: PlainGame.EndlessGoal());
            session.GetTile(0)!.Hit(session, HitType.ABILITY, hitAbility: null, hasSpread: false); // makes the board differ from the loaded level
            session.GetTile(2, 1)!.SetDropDirections([Direction.LEFT, Direction.UP]);
            session.GetTile(0)!.Hide();
            using var copy = session.Clone();
            foreach (var board in new[] { session, copy }) board.GetTile(0)!.Restore(board);
            Assert.That(BinarySerializationManager.Save(copy), Is.EqualTo(BinarySerializationManager.Save(session)), symbol);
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
