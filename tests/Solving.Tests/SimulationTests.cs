namespace Dovudaz.Tests;

public sealed class SimulationTests
{
    [Test]
    public void A_move_is_tried_out_without_a_look_at_the_colours_to_come()
    {
        var session = new GameBoard("+ + +/a a b/b c a").Session;
        var result = SimulationUtility.Simulate(session, session.GetInteractionInfo()!, new DefaultWeightStrategy());
        Assert.That(result.Controller.GetEntityCount(EntityIndex.DUMMY), Is.EqualTo(3));
        Assert.That((result.Score > 0, session.GetEntityCount(EntityIndex.DUMMY), session.GetAllowedMove()), Is.EqualTo((true, 0, session.InitialAllowedMove)));
    }
}
