using System.Text;
using Coppermere.Content;

namespace Dovudaz.Tests;

public sealed class WeightTests
{
    [Test]
    public async Task Solver_adjusts_weights_after_each_run()
    {
        var session = new GameBoard("aab/__a", missions: GameBoard.Collect(3)).Session;
        Teacher teacher = new();
        BasicSolverWithWeight solver = new(
            new GetScoreBySimulationStrategy(1), new MoveReadyStateStrategy(), teacher, RepeatCount: 3, new PickOnlyBestStrategy());
        session.SubjectManager.SubscribeSubjects(teacher);
        var result = await solver.StartSolver(session);
        Assert.That((result.IsCleared, teacher.Moves, solver.WeightStrategy.MissionWeight), Is.EqualTo((true, 3, 160)));
        Assert.That(session.GetAllowedMove(), Is.EqualTo(session.InitialAllowedMove), "the level itself is not played");
    }

    [TestCase("""{"missionWeight":7,"entityWeight":{"BOMB_PIECE":3}}""", 7, 3)]
    [TestCase("""{"entityWeight":{"System.IO.File":3}}""", 20, 1, TestName = "Ignores unknown entities")]
    [TestCase("{", 20, 1)]
    [TestCase("null", 20, 1)]
    public void Reads_weights_from_a_file(string json, float mission, float bomb)
    {
        var shipped = Resources.Current;
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [FileWeightStrategy.Path] = Encoding.UTF8.GetBytes(json) });
        FileWeightStrategy weights = new();
        Resources.Current = shipped;
        Assert.That((weights.MissionWeight, weights.GetEntityWeight(new BombPiece(ColorIndex.ALL))), Is.EqualTo((mission, bomb)));
    }

    private sealed class Teacher : IScoreWeightRegulator, ISolverMoveEvent
    {
        public int Moves { get; private set; }

        public void Move(int[] inputs, PlayGameController controller) => Moves++;

        public void Regulate(SolverResult result, FileWeightStrategy weights) =>
            weights.Weights = weights.Weights with { MissionWeight = 2 * weights.MissionWeight };
    }
}
