namespace Dovudaz.Tests;

public sealed class SimulationTests
{
    [Test]
    public void Simulation_does_not_know_the_colors_of_new_pieces()
    {
        var session = new GameBoard("+ + +/a a b/b c a").Session;
        var result = SimulationUtility.Simulate(session, session.GetInteractionInfo()!, new DefaultWeightStrategy());
        Assert.That(result.Controller.GetEntityCount(EntityIndex.DUMMY), Is.EqualTo(3));
        Assert.That((result.Score > 0, session.GetEntityCount(EntityIndex.DUMMY), session.GetAllowedMove()), Is.EqualTo((true, 0, session.InitialAllowedMove)));
    }
}
