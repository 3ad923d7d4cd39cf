using System.Text;
using Coppermere.Content;

namespace Dovudaz.Tests;

public sealed class WeightTests
{
    [Test]
    public async Task Solver_adjusts_weights_after_each_run()
    {
        var session = new GameBoard("aab/__a", missions: GameBoard.Collect(3)).Session;
        WeightDoubler regulator = new();
        BasicSolverWithWeight solver = new(
            new GetScoreBySimulationStrategy(1), new MoveReadyStateStrategy(), regulator, RepeatCount: 3, new PickOnlyBestStrategy());
        session.SubjectManager.SubscribeSubjects(regulator);
        var result = await solver.StartSolver(session);
        Assert.That((result.IsCleared, regulator.Moves, solver.WeightStrategy.MissionWeight), Is.EqualTo((true, 3, 160)));
        Assert.That(session.GetAllowedMove(), Is.EqualTo(session.InitialAllowedMove), "the solver plays only copies of the level");
    }

    [TestCase("""{"missionWeight":7,"entityWeight":{"BOMB_PIECE":3}}""", 7, 3)]
    [TestCase("""{"entityWeight":{"System.IO.File":3}}""", 20, 1, TestName = "Unknown entities in the weight file are ignored")]
    [TestCase("{", 20, 1)]
    [TestCase("null", 20, 1)]
    public void Weights_are_read_from_a_file(string json, float mission, float bomb)
    {
        var previous = Resources.Current;
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [FileWeightStrategy.Path] = Encoding.UTF8.GetBytes(json) });
        FileWeightStrategy weights = new();
        Resources.Current = previous;
        Assert.That((weights.MissionWeight, weights.GetEntityWeight(new BombPiece(ColorIndex.ALL))), Is.EqualTo((mission, bomb)));
    }

    private sealed class WeightDoubler : IScoreWeightRegulator, ISolverMoveEvent
    {
        public int Moves { get; private set; }

        public void Move(int[] inputs, PlayGameController controller) => Moves++;

        public void Regulate(SolverResult result, FileWeightStrategy weights) =>
            weights.Weights = weights.Weights with { MissionWeight = 2 * weights.MissionWeight };
    }
}
