namespace Dovudaz.Tests.Steps;

public sealed class ClimberStepTests
{
    // Each case: a column before and after a turn, written from the top down.
    [TestCase("a/CLIMBERb/c", true, "CLIMBERb/a/c", TestName = "Climbs a tile")]
    [TestCase("a/CLIMBERb/CLIMBERd", true, "CLIMBERb/CLIMBERd/a", TestName = "Climbs behind another climber")]
    [TestCase("CLIMBERb/a/c", true, "./a/c", TestName = "Leaves at the top")]
    [TestCase("a/~/CLIMBERb", true, "CLIMBERb/~/a", TestName = "Climbs through a gap")]
    [TestCase("a/~/CLIMBERb", false, "a/~/CLIMBERb", TestName = "Stops at a gap")]
    [TestCase("a/#/CLIMBERb", true, "a/#/CLIMBERb", TestName = "Stops at a box")]
    [TestCase("=CAGEFALLSCAPTIVE/CLIMBERb/a", true, "=CAGEFALLSCAPTIVE/CLIMBERb/a", TestName = "Stops at a captive, which can't leave its cage")]
    [TestCase("_/a/CLIMBERb", true, "/CLIMBERb/a", TestName = "Climbs under a hole")]
    [TestCase("_/CLIMBERb/a", true, "/./a", TestName = "Leaves under a hole")]
    [TestCase("CLIMBERb/a/CLIMBERd", true, "?/CLIMBERd/a", TestName = "Is replaced by a piece if others follow")]
    public async Task Climbers_move_up(string column, bool passesGaps, string expected)
    {
        DestroyEntityMission goal = new(new ClimberPiece(ColorIndex.ALL)) { Parameter = { Goal = 1 } };
        TestBoard board = new(column.Replace("/", " _/") + " _", missions: goal);
        IClimberRiseStrategy rise = passesGaps ? new ClimberRisePassThroughStrategy() : new ClimberRiseImpassableWallStrategy();
        CheckClimberStep step = new(new ClimberTopRandomNormalStrategy(), rise);
        await step.Activate(board.Session, timePaused: true);
        await step.Activate(board.Session, timePaused: false);
        var actual = board.ToString().Replace(" ", "").Replace("_", "");
        if (expected[0] == '?') Assert.That(actual, Does.Match($"^[a-f]{expected[1..]}$"));
        else Assert.That(actual, Is.EqualTo(expected));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(1), "leaving doesn't count as collected");
    }

    [TestCase(2, 2)]
    [TestCase(9, 3)]
    public async Task Pieces_on_ladders_turn_into_climbers(int maxCount, int expected)
    {
        PlainGame game = new();
        SpawnPieceGlobalSetting spawn = new(game, new ClimberPiece(ColorIndex.RANDOM));
        (spawn.Parameter.MaxCount, spawn.Parameter.SpawnCountPerTurn) = (maxCount, 9);
        game.GlobalSettings.Add(spawn);
        TestBoard board = new("LADDERa LADDERb LADDERc d LADDER#", game: game);
        await new CheckClimberStep().Activate(board.Session, timePaused: false);
        Assert.That(board.Session.GetEntityCount(EntityIndex.CLIMBER_PIECE), Is.EqualTo(expected));
    }
}
