using Dovudaz.BaseSerializer;

namespace Custom.Tests;

/// <summary>Each rule reports the faults that it looks for, and no others.</summary>
public sealed class LevelRulesTests
{
    private const string BalloonSource = "symbol: DROP = + creatorSelections=[{\"selected\":true,\"createdEntity\":\"OLINE\"}]/";
    private const string TwoAreas = "setting: CAMERA cameraDetailDatas=[{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":1,\"max\":1},\"missionDatas\":"
        + "[{\"missionIndex\":1,\"entityData\":\"#\",\"extraParameter\":\"{\\\"Goal\\\":2}\"}]},"
        + "{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":0,\"max\":0},\"missionDatas\":[]}]/";
    private const string TimeBombSource = "symbol: DROP = + creatorSelections=[{\"selected\":true,\"createdEntity\":\"!\"}]/";

    [TestCase("DestroyEntityMissionVerify", "goal: destroy # 2/board:/##", 0)]
    [TestCase("DestroyEntityMissionVerify", "goal: destroy # 3/board:/##", 1)]
    [TestCase("DestroyEntityMissionVerify", "goal: destroy a 99/board:/ab", 0, TestName = "Fruits never run out")]
    [TestCase("DestroyEntityMissionVerify", "goal: destroy ABSORBED? 2/board:/ABSORB ABSORB", 0, TestName = "Pieces that can turn into the target count")]
    [TestCase("DestroyEntityMissionVerify", BalloonSource + "setting: SPAWN_PIECE creatorEntity=OLINE minCount=1/goal: destroy OLINE 5/board:/DROP +/a b", 0)]
    [TestCase("DestroyEntityMissionVerify",
        BalloonSource + "setting: SPAWN_PIECE creatorEntity=OLINE minCount=0 maxCount=5 spawnCountPerTurn=0/goal: destroy OLINE 5/board:/DROP +/a b", 1,
        TestName = "The creator is enabled, but its settings allow no pieces")]
    [TestCase("DestroyEntityMissionVerify", "goal: destroy CHAMELEON? 1/board:/CHAMELEON? a/FILLERb b", 1,
        TestName = "The jar may swallow the only chameleon fruit")]
    [TestCase("DestroyEntityMissionVerify", "goal: destroy CHAMELEON? 1/board:/CHAMELEON? CHAMELEON?/FILLERb b", 0,
        TestName = "One of two chameleon fruits can be lost")]
    [TestCase("HitEntityMissionVerify", "goal: hit # 6/board:/#2 #3 #", 0)]
    [TestCase("HitEntityMissionVerify", "goal: hit # 7/board:/#2 #3 #", 1)]
    [TestCase("HitEntityMissionVerify", "goal: hit #PERMANENT 99/board:/a #PERMANENT", 0)]
    [TestCase("HitEntityMissionVerify", "setting: PIECE_SPREADER entity=SEED/goal: hit GROW 9/board:/. ./VOLCANO .", 0,
        TestName = "The candy tree throws pieces that leave jelly")]
    [TestCase("FillEntityMissionVerify", "goal: cover SPREAD 3/board:/ab", 1)]
    [TestCase("MissionDifferenceVerify", "goal: destroy a 1/goal: destroy b 1/goal: destroy PALETTE 1/board:/ab", 0)]
    [TestCase("MissionDifferenceVerify", "goal: destroy a 1/goal: destroy b 1/goal: destroy a 2/board:/ab", 1)]
    [TestCase("PuzzleVerify", "goal: destroy a 3/board:/. ./PUZZLE .", 1)]
    [TestCase("GoalNeedsVerify", "goal: destroy TREASURE/board:/TREASURE a", 1)]
    [TestCase("GoalNeedsVerify", "goal: destroy TREASURE/board:/TREASURE GOALa", 0)]
    [TestCase("GoalNeedsVerify", "goal: cover SPREAD/board:/a b", 1)]
    [TestCase("GoalNeedsVerify", "goal: cover SPREAD/board:/a bSPREAD", 0)]
    [TestCase("GoalNeedsVerify", TwoAreas + "goal: cover SPREAD/board:/a bSPREAD/c d", 1, TestName = "The second area has no cloth")]
    [TestCase("GoalNeedsVerify", TwoAreas + "goal: cover SPREAD/board:/a bSPREAD/cSPREAD d", 0)]
    [TestCase("GoalNeedsVerify",
        "setting: CAMERA cameraDetailDatas=[{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":1,\"max\":2},\"missionDatas\":[]},"
        + "{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":0,\"max\":1},\"missionDatas\":[]}]/goal: cover SPREAD/board:/aSPREAD b/c d/e f", 0,
        TestName = "Cloth reaches the second area through a shared row")]
    [TestCase("GoalNeedsVerify", "goal: destroy X? 3/goal: merge *? X? 1/board:/a b", 2, TestName = "No match makes a cross")]
    [TestCase("GoalNeedsVerify", "goal: destroy X? 3/goal: merge *? X? 1/board:/Xa b", 0,
        TestName = "A rainbow can turn many fruits into crosses if there is one")]
    [TestCase("PortalVerify", "board:/a )3/(3 b", 0)]
    [TestCase("PortalVerify", "board:/a b )3/(3 (3 c", 2, TestName = "Two entrances and one exit: two warnings")]
    [TestCase("PortalVerify", "board:/)3 a/b c/(3 d", 1, TestName = "Fruits would fall forever")]
    [TestCase("CreatorVerify", "board:/+/a", 0)]
    [TestCase("CreatorVerify", "board:/+: +/a b", 1)]
    [TestCase("TimeBombPieceCreationVerify", "setting: TIME_BOMB creationTimeCount=0/board:/+/a", 0)]
    [TestCase("TimeBombPieceCreationVerify", TimeBombSource + "setting: TIME_BOMB creationTimeCount=0/board:/DROP +/a b", 1)]
    [TestCase("TimeBombPieceCreationVerify", TimeBombSource + "setting: TIME_BOMB creationTimeCount=5/board:/DROP +/a b", 0)]
    [TestCase("TimeBombCountVerify", "moves: 20/symbol: SLOW = !a timeCount=19/board:/SLOW b", 0)]
    [TestCase("TimeBombCountVerify", "moves: 20/symbol: SLOW = !a timeCount=20/board:/SLOW b SLOW", 1)]
    [TestCase("ScoreVerify", "stars: 100 200 300/goal: destroy a 3/board:/ab", 0)]
    [TestCase("ScoreVerify", "stars: 100 200 200/goal: destroy a 3/board:/ab", 1)]
    [TestCase("ScoreVerify", "stars: 0 0 0/goal: destroy a 3/board:/ab", 1)]
    [TestCase("CameraVerify", "board:/ab/cd", 0)]
    [TestCase("CameraVerify", """setting: CAMERA cameraDetailDatas=[{"x":{"min":0,"max":1},"y":{"min":0,"max":1},"missionDatas":[]}]/board:/ab/cd""", 0)]
    [TestCase("CameraVerify", """setting: CAMERA cameraDetailDatas=[{"x":{"min":0,"max":1},"y":{"min":1,"max":1},"missionDatas":[]}]/board:/ab/cd""", 1)]
    [TestCase("CameraMissionVerify", TwoAreas + "board:/##/ab", 0)]
    [TestCase("CameraMissionVerify", TwoAreas + "board:/a#/##", 1, TestName = "Pieces in the next area don't count")]
    [TestCase("CameraMissionVerify",
        "setting: CAMERA cameraDetailDatas=[{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":1,\"max\":1},\"missionDatas\":[]},"
        + "{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":0,\"max\":0},\"missionDatas\":[]}]/board:/ab/cd", 1, TestName = "An area without goals is useless")]
    [TestCase("CameraMissionVerify",
        "setting: CAMERA cameraDetailDatas=[{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":1,\"max\":1},\"missionDatas\":"
        + "[{\"missionIndex\":1,\"entityData\":\"O\",\"extraParameter\":\"{\\\"Goal\\\":1}\"}]},"
        + "{\"x\":{\"min\":0,\"max\":1},\"y\":{\"min\":0,\"max\":0},\"missionDatas\":[]}]/board:/aO/bc", 1, TestName = "A piece may fall into the next area")]
    [TestCase("PathEntityVerify", "board:/(> > >)", 0)]
    [TestCase("PathEntityVerify", "board:/(> . >)", 2)]
    [TestCase("ShadePlacementVerify", "board:/a: #PERMANENT", 0)]
    [TestCase("ShadePlacementVerify", "board:/a: #PERMANENT:", 1)]
    [TestCase("CookieVerify", "board:/a: SEED:", 0)]
    [TestCase("CookieVerify", "board:/a:>> #PERMANENT:", 2, TestName = "A belt hides one cookie, and no hit reaches the other")]
    [TestCase("LanternVerify", "board:/LAMP0 LAMP a", 0)]
    [TestCase("LanternVerify", "symbol: FAR = LAMP0 group=2/board:/LAMP0 LAMP FAR FAR", 1, TestName = "All lanterns of the second group are already lit")]
    [TestCase("DurableCoverVerify", "board:/@a @#", 1)]
    [TestCase("FallVerify", "board:/ab/cd/drops:/>v/^<", 1)]
    [TestCase("FallVerify", "board:/ab/cd/drops:/v^/v^", 0)]
    [TestCase("FallVerify", "board:/ab/cd/drops:/vv/^^", 0)]
    [TestCase("FeedVerify", "board:/+ _ _/a _ _/b c d", 1)]
    [TestCase("FeedVerify", "board:/+ + +/a b c/'a 'b c", 1)]
    [TestCase("FeedVerify", "board:/+ _/#PERMANENT _/a _", 1, TestName = "Nothing gets past a toaster")]
    [TestCase("FeedVerify", "board:/+ +/FILLERa b/c EATERb", 1, TestName = "A jar right under a source stays empty")]
    [TestCase("FeedVerify", "board:/a b", 0)]
    [TestCase("StartVerify", "goal: destroy a 9/board:/_a_/a.a", 1, TestName = "Pieces that fall at the start form a match")]
    [TestCase("StartVerify", "goal: destroy a 9/board:/_a_/b.b", 0)]
    [TestCase("StartVerify", "goal: merge * %/board:/abc", 1, TestName = "A merge goal without a number is already met")]
    [TestCase("StartVerify", "goal: clear #/goal: destroy a 9/board:/abc", 0, TestName = "Another goal isn't met yet")]
    [TestCase("MysteryPieceVerify", "board:/MYSTERYa b", 1)]
    [TestCase("ColorVerify", "colors: a b c/board:/+/?", 0)]
    [TestCase("ColorVerify", "colors: a b/board:/+/?", 1)]
    [TestCase("ColorVerify", "colors: a/board:/?", 0)]
    [TestCase("ColorVerify", "colors: a b c/goal: destroy d 9/board:/+ +/a d", 1, TestName = "A goal asks for fruits that new pieces don't include")]
    [TestCase("ColorVerify", "colors: a b c/goal: destroy d 9/board:/+ +/a bPAINTd", 0, TestName = "A paint pan produces the missing fruits")]
    [TestCase("ColorVerify", "colors: a b c/board:/+ + +/a FILLERd EATERa", 1, TestName = "A jar waits for fruits that new pieces don't include")]
    [TestCase("PermanentPieceSpreaderVerify", "setting: PIECE_SPREADER entity=O/board:/. ./VOLCANO .", 0)]
    [TestCase("PermanentPieceSpreaderVerify", "board:/. ./VOLCANO .", 1)]
    [TestCase("PermanentPieceSpreaderVerify", "setting: PIECE_SPREADER entity=^?/board:/. ./VOLCANO .", 1)]
    [TestCase("PermanentPieceSpreaderVerify", "setting: PIECE_SPREADER entity=%/board:/. ./VOLCANO .", 1)]
    public void Rule_finds_the_expected_number_of_faults(string rule, string level, int count)
    {
        var result = Find(rule).CheckLevel(Open(level));
        Assert.That(result.ErrorMessages.Concat(result.WarningMessages).ToList(), Has.Count.EqualTo(count));
    }

    [TestCase("clear LAMP", true)]
    [TestCase("destroy LAMP 3", true)]
    [TestCase("destroy LAMP 2", false)]
    [TestCase("hit LAMP 6", false)]
    public void Unreachable_lanterns_are_a_fault_only_if_the_goal_needs_them(string goal, bool isFault)
    {
        var level = Open($"symbol: FAR = LAMP0 group=2/goal: {goal}/board:/LAMP3 LAMP3 FAR FAR");
        Assert.That(LevelChecks.LanternVerify.CheckLevel(level).ErrorMessages, Has.Count.EqualTo(isFault ? 1 : 0));
    }

    [Test]
    public void Invisible_tiles_contain_only_walls_and_creators()
    {
        var level = Open("board:/+ '/a b");
        foreach (var tile in level.Tiles) tile.Visible = false;
        Assert.That(LevelChecks.InvisibleTileVerify.CheckLevel(level).ErrorMessages, Has.Count.EqualTo(2));
    }

    [TestCase(3, 3, "+++\n???\n???")]
    [TestCase(1, 1, "+")]
    public void New_level_has_no_errors(int width, int height, string expected)
    {
        EditGameController board = new(new CustomGameInitializer());
        CustomLevelInitializer.LoadDefaultLevel(board, width, height);
        Assert.That(TextBoard.Print(board), Is.EqualTo(expected));
        Assert.That((board.GetAllowedMove(), board.Missions[0]!.InitialGoalCount, board.Missions[0]!.MissionEntity.GetColor()),
            Is.EqualTo((30, 100, CustomColorIndex.RED)));
        Assert.That(board.Initializer.Verifiers.SelectMany(rule => rule.CheckLevel(board).ErrorMessages), Is.Empty);
    }

    [TestCase("destroy : 17", ExpectedResult = true)]
    [TestCase("destroy # 9", ExpectedResult = true)]
    [TestCase("merge *? *? 2", ExpectedResult = false, TestName = "The difficulty of merges is unknown")]
    public bool Difficulty_of_the_goals_is_known(string goal) => MissionScoreManager.HasAllGoals(Open($"goal: {goal}/board:/a b"));

    private static ILevelVerify Find(string rule) =>
        new CustomGameInitializer().Verifiers.FirstOrDefault(verifier => verifier.Name == rule)
        ?? (ILevelVerify)typeof(LevelChecks).GetField(rule)!.GetValue(null)!;

    private static EditGameController Open(string level)
    {
        EditGameController board = new(new CustomGameInitializer());
        LevelConverter.Load(LevelText.Read(level.Replace('/', '\n'), board.Initializer), board);
        return board;
    }
}
