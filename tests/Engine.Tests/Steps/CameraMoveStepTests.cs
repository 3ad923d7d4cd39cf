namespace Dovudaz.Tests.Steps;

public sealed class CameraMoveStepTests
{
    [Test]
    public void Camera_moves_to_the_next_section_when_the_goals_are_met()
    {
        var game = Game(Section(0, 1, goal: 3), Section(2, 3, goal: 3));
        TestBoard board = new("c c b d/b a c d/a a b #3/b c a d", game: game);
        Assert.That(board.Session.HandleUserInput([board[2, 2], board[2, 3]]), Is.False, "outside the section");

        using var copy = board.Session.Clone();
        Assert.That(copy.Play(copy.GetTile(2, 0)!, copy.GetTile(2, 1)!));
        Assert.That(copy.CurrentCameraDetailParameter!.Y, Is.EqualTo(new MinMax(2, 3)));
        Assert.That(board.Session.CurrentCameraDetailParameter!.Missions[0]!.GetRemainCount(board.Session), Is.EqualTo(3), "clones count for themselves");

        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.CurrentCameraDetailParameter!.Y, Is.EqualTo(new MinMax(2, 3)));
    }

    [Test]
    public void Camera_stays_in_a_section_that_is_not_in_the_level()
    {
        TestBoard board = new("a b c d/b c d a/c d a b/d a b c", game: Game(Section(0, 1, goal: 3), Section(2, 3, goal: 3)));
        var section = Section(1, 2, goal: 0);
        board.Session.ChangeCamera(section);
        board.Use(new AddMoveAbility(1), board[0, 1]);
        Assert.That(board.Session.CurrentCameraDetailParameter, Is.SameAs(section));
    }

    [Test]
    public void Section_goal_can_be_a_merge_of_two_special_pieces()
    {
        MergeSpecialPieceMission pair = new(new LinePiece(ColorIndex.ALL, LineDirection.ALL), new BombPiece(ColorIndex.ALL)) { Parameter = { Goal = 1 } };
        TestBoard board = new("c c b d/b a c d/a b -a *b/b c a d", game: Game(Section(0, 1, pair), Section(2, 3, goal: 3)));
        board.Swap(2, 1, Direction.RIGHT);
        Assert.That(board.Session.CurrentCameraDetailParameter!.Y, Is.EqualTo(new MinMax(2, 3)));
    }

    [Test]
    public void Sections_contain_no_matches_before_they_are_played()
    {
        for (var seed = 0; seed < 20; seed++)
        {
            TestBoard board = new("????/????/????/????", seed, game: Game(Section(0, 1, goal: 3), Section(2, 3, goal: 3)));
            board.Session.ChangeCamera(null);
            Assert.That(board.Session.Initializer.InteractionStrategy.IsUnstable(board.Session, null), Is.False, $"seed {seed}: {board}");
        }
    }

    // The board has 20 rows or columns. Those listed in "goals" contain a box that a goal still needs. The rainbow in number 0 is no longer needed.
    [TestCase(SearchDirection.DOWN_TO_TOP, "5 12", 3)]
    [TestCase(SearchDirection.DOWN_TO_TOP, "1 12", 0)]
    [TestCase(SearchDirection.DOWN_TO_TOP, "", 11)]
    [TestCase(SearchDirection.TOP_TO_DOWN, "5 12", 6)]
    [TestCase(SearchDirection.TOP_TO_DOWN, "", 0)]
    [TestCase(SearchDirection.LEFT_TO_RIGHT, "5 12", 3)]
    [TestCase(SearchDirection.RIGHT_TO_LEFT, "5 12", 6)]
    public void Chasing_camera_keeps_its_offset_to_the_next_goal(SearchDirection search, string goals, int expected)
    {
        var isRow = search is SearchDirection.DOWN_TO_TOP or SearchDirection.TOP_TO_DOWN;
        var goalPositions = goals.Split(' ');
        var line = Enumerable.Range(0, 20).Select(position => position == 0 ? "%" : goalPositions.Contains(position.ToString()) ? "#" : "_");
        MinMax all = new(0, 19), first = new(0, 0), firstNine = new(0, 8);
        DestroyEntityMission met = new(new RainbowPiece()), boxes = new(new FixedBlockerPiece(1)) { Parameter = { Goal = 5 } };
        CameraDetailParameter section = new()
        {
            X = isRow ? first : firstNine, InitialX = isRow ? first : all, Y = isRow ? firstNine : first, InitialY = isRow ? all : first,
            CameraType = CameraType.CHASE_MISSION, SearchDirection = search, Offset = 2, Missions = [met, boxes],
        };
        var (view, shown) = FakeView.Create();
        TestBoard board = new(isRow ? string.Join('/', line.Reverse()) : string.Join(' ', line), view: view, game: Game(section));
        var window = board.Session.CurrentCameraDetailParameter!;
        Assert.That(isRow ? window.Y : window.X, Is.EqualTo(new MinMax(expected, expected + 8)));
        Assert.That(shown.Calls, Does.Contain(nameof(IPlayGameView.ChangeCameraAsync)), "even if the camera doesn't move");
    }

    private static PlainGame Game(params CameraDetailParameter[] sections)
    {
        PlainGame game = new(new CameraMoveStep());
        game.GlobalSettings.OfType<CameraGlobalSetting>().Single().Parameter.CameraDetails = [.. sections];
        return game;
    }

    private static CameraDetailParameter Section(int from, int to, int goal) =>
        Section(from, to, new DestroyEntityMission(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = goal } });

    private static CameraDetailParameter Section(int from, int to, Mission mission) =>
        new() { X = new(0, 3), InitialX = new(0, 3), Y = new(from, to), InitialY = new(from, to), Missions = [mission] };
}
