namespace Dovudaz.Tests.Steps;

/// <summary>Effects of panels on their pieces at the end of a turn.</summary>
public sealed class PanelTests
{
    [TestCase("aPAINTb", "bPAINTb")]
    [TestCase("*aPAINTb", "*bPAINTb")]
    [TestCase("*PAINTb", "*PAINTb", Description = "a bomb without a color")]
    [TestCase("#PAINTb", "#PAINTb")]
    [TestCase("PAINTb", "PAINTb")]
    public void Color_panel_changes_only_colored_pieces(string tile, string painted) =>
        Assert.That(BoardAfter(new CheckChangeColorStep(), tile).ToString(), Is.EqualTo(painted + " c"));

    [Test]
    public void Color_panel_without_a_color_uses_a_random_one_each_turn()
    {
        var board = BoardAfter(new CheckChangeColorStep(), "aPAINT");
        var colors = Enumerable.Range(0, 20).Select(_ =>
        {
            Activate(new CheckChangeColorStep(), board);
            return board[0, 0].GetColor();
        }).ToList();
        Assert.That(colors, Has.All.Matches<ColorIndex>(color => color.IsReal));
        Assert.That(colors.Distinct().Count(), Is.GreaterThan(1));
    }

    [TestCase("aWRAP", true)]
    [TestCase("*aWRAP", false)]
    [TestCase("#WRAP", false)]
    public void Cover_panel_covers_only_normal_pieces(string tile, bool isWrapped)
    {
        var board = BoardAfter(new CheckCoverPanelStep(), tile);
        var cover = board[0, 0].GetEntity(EntityIndex.DURABLE_COVER);
        Assert.That(cover, isWrapped ? Is.Not.Null : Is.Null);

        Activate(new CheckCoverPanelStep(), board);
        Assert.That(board[0, 0].GetEntity(EntityIndex.DURABLE_COVER), Is.SameAs(cover), "covered only once");
    }

    [TestCase("MAKE", true)]
    [TestCase("*aMAKE", false, Description = "its last piece is still there")]
    public void Special_piece_panel_replaces_a_missing_piece(string tile, bool isNew)
    {
        TestBoard board = new(tile + " c");
        var before = board[0, 0].Piece;
        Assert.That(before, Is.Not.Null, "made when the level starts");

        if (isNew) board[0, 0].DestroyEntityForce(Layer.PIECE);
        Activate(new CheckSpecialPieceCreatorStep(), board);
        Assert.That(board[0, 0].Piece, isNew ? Is.Not.Null.And.Not.SameAs(before) : Is.SameAs(before));
        Assert.That(board[0, 0].GetSwapState(), Is.EqualTo(Tile.SwapState.Impossible), "fixed to its tile");
    }

    [TestCase(new[] { 0, 5, 0 }, EntityIndex.BOMB_PIECE)]
    [TestCase(new[] { 0, 0, 1 }, EntityIndex.RAINBOW_PIECE)]
    public void Special_piece_panel_picks_by_weight(int[] weights, EntityIndex expected)
    {
        var board = new TestBoard("MAKE c");
        var panel = board[0, 0].GetEntity<CreateSpecialPiecePanel>()!;
        for (var i = 0; i < weights.Length; i++) panel.Parameter.GeneratableEntities![i].Probability = weights[i];
        Assert.That(CreateSpecialPiecePanel.Pick(board.Session, panel.Parameter)!.Index, Is.EqualTo(expected));
        Assert.That(CreateSpecialPiecePanel.Pick(board.Session, new() { GeneratableEntities = [] }), Is.Null);
    }

    private static TestBoard BoardAfter(AfterMatchStep step, string tile)
    {
        TestBoard board = new(tile + " c");
        Activate(step, board);
        return board;
    }

    private static void Activate(AfterMatchStep step, TestBoard board) =>
        Assert.That(step.Activate(board.Session, timePaused: false).Result, Is.EqualTo(StepResult.FINISHED));
}
