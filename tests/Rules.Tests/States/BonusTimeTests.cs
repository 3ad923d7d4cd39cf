using Dovudaz.BaseSerializer;

namespace Custom.Tests.States;

/// <summary>After a win, each remaining move earns the bonus once, and each exploding piece its own score.</summary>
public sealed class BonusTimeTests : ICollectEvent
{
    private static readonly int Bonus = (int)ScoreVariableManager.GetValue(ScoreVariableKey.BonusScore);

    private const string Row = "b c b c _";

    private readonly HashSet<Entity> _seen = new(ReferenceEqualityComparer.Instance);
    private int _score; // score of the last game
    private int _collected; // pieces that the last game has reported as collected since the bonus time began

    [TestCase("b c b c _", 3, TestName = "Fewer moves than fruits")]
    [TestCase("b c b c _", 9, TestName = "More moves than fruits")]
    [TestCase("b c b % c", 0, TestName = "No moves left: existing special pieces still explode")]
    [TestCase("b c WALKER*a b c", 2, TestName = "A bomb that cannot be hit is ignored")]
    public void Each_move_earns_the_bonus_once(string row, int moves) => Assert.That(Play(row, moves, frames: 1000), Is.EqualTo(moves * Bonus));

    [TestCase(0)]
    [TestCase(10)]
    [TestCase(50)]
    public void Skipping_bonus_time_gives_the_same_score(int frames)
    {
        Play(Row, moves: 6, frames: 1000);
        var fullScore = _score;
        Play(Row, moves: 6, frames);
        Assert.That(_score, Is.EqualTo(fullScore));
    }

    [Test]
    public void Explosions_that_are_still_running_when_the_player_skips_do_not_count()
    {
        Play(Row, moves: 6, frames: 1000);
        var fullScore = _score;
        var (view, fake) = FakeView.Create(report: (_, _) => { });
        fake.SetAnimation(nameof(IPlayGameView.OnPrepareAbility), () => new TaskCompletionSource().Task);
        Play(Row, moves: 6, frames: 100, view);
        Assert.That((_score, _collected), Is.EqualTo((fullScore, 0)));
    }

    [Test]
    public void Bonus_time_ends_despite_a_candy_tree_that_creates_bombs()
    {
        CustomGameInitializer game = new();
        CustomPlayGameController session = new(game, seed: 1);
        const string Level = "moves: 20\ngoal: destroy a 99\nsetting: PIECE_SPREADER entity=*?\n"
            + "board:\n+ + + + + +\n? ? ? ? ? ?\n? ? . . ? ?\n? ? VOLCANO . ? ?\n? ? ? ? ? ?";
        LevelConverter.Load(LevelText.Read(Level, game), session);
        session.StartGame();
        session.StartBonusTime();
        for (var frame = 0; frame < 3000 && session.GetCurrentStateIndex() == GameStateIndex.BONUS; frame++) session.Update();
        Assert.That(session.GetCurrentStateIndex(), Is.Not.EqualTo(GameStateIndex.BONUS));
    }

    void ICollectEvent.OnCollect(Entity entity) => _collected++;

    // Returns the added score without that of the exploded pieces.
    private int Play(string row, int moves, int frames, IPlayGameView? view = null)
    {
        _seen.Clear();
        _collected = 0;
        GameBoard board = new($"a a b _ _/_ _ a _ _/{row}", moves + 1, view: view, missions: GameBoard.Collect(1));
        board.Swap(2, 1, Direction.UP);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.SUCCESS));

        var score = board.Session.Score;
        board.Session.SubjectManager.SubscribeSubjects(this);
        board.Session.StartBonusTime();
        for (var i = 0; i < frames; i++)
        {
            _seen.UnionWith(board.Session.Tiles.Select(tile => tile.Piece).OfType<Entity>());
            board.Session.Update();
        }

        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(frames < 1000 ? GameStateIndex.BONUS : GameStateIndex.SUCCESS));
        board.Session.StopBonusTime();
        Assert.That(board.Session.GetAllowedMove(), Is.Zero, "no moves are left");
        _score = board.Session.Score;
        return _score - score - _seen.Where(piece => piece.DidCalculatedScore).Sum(piece => piece.DestroyScore);
    }
}
