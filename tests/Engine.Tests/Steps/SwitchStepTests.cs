namespace Dovudaz.Tests.Steps;

public sealed class SwitchStepTests
{
    // Every piece is on a panel of the same group.
    [TestCase("abc", "123", "cab", TestName = "Pieces rotate")]
    [TestCase("abc", "124", "bac", TestName = "A missing number ends the ring")]
    [TestCase("a =b c", "123", "a =b c", TestName = "One fixed piece stops the whole group")]
    public async Task Switch_panels_pass_their_pieces_on(string row, string orders, string expected)
    {
        TestBoard board = new(row);
        foreach (var tile in board.Session.Tiles) tile.AddOrUpdateEntity(new SwitchPanel(group: 1) { Order = orders[tile.X] - '0' });
        CheckSwitchStep step = new();
        await step.Activate(board.Session, timePaused: true);
        await step.Activate(board.Session, timePaused: false);
        foreach (var tile in board.Session.Tiles) tile.RemoveEntity(tile.GetEntity(Layer.PANEL));
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }
}
