using Custom.Trials;
using Dovudaz.BaseSerializer;
using Dovudaz.BossStrategy;

namespace Dovudaz.Tests.Bosses;

public sealed class BossTests
{
    private const string WideBoard = "a b a b a b a b/b a b a b a b a/a b a b a b BOSS b/b a b a b a b a";

    [Test]
    public void Bosses_lose_health_for_each_tile_hit_and_uncover_hidden_pieces_when_destroyed()
    {
        var board = Play("a b c/b BOSS b/a b a/c a b", health: 3);
        var boss = BossOf(board)!;
        Assert.That(board[1, 2].Piece, Is.Null, "the boss hides the pieces below");
        board.Use(new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true), board[0, 2]);
        Assert.That(boss.Durability, Is.EqualTo(1));
        board.Use(new RemoveShortCrossAbility(hasFlyAbility: false), board[0, 3]);
        Assert.That(BossOf(board), Is.Null);
        Assert.That(board.Session.Tiles.FindAll(tile => tile.HideEntities.Count > 0), Is.Empty);
        Assert.That(board[2, 3].Piece, Is.Not.Null);
    }

    [TestCase(Direction.LEFT, 3, "", 3, 1, Direction.LEFT, TestName = "Boss jumps three tiles ahead")]
    [TestCase(Direction.LEFT, 3, "3,1", 1, 1, Direction.LEFT, TestName = "Boss jumps further if there is no room")]
    [TestCase(Direction.LEFT, 7, "", null, null, null, TestName = "Boss enters again from an edge at the end of the board")]
    [TestCase(Direction.NONE, 3, "", 6, 1, Direction.NONE, TestName = "Boss without a direction doesn't move")]
    public void Boss_jumps(Direction direction, int distance, string blocked, int? x, int? y, Direction? newDirection)
    {
        var board = Play(WideBoard, health: 9, moveTiles: distance);
        var boss = BossOf(board)!;
        boss.Direction = direction;
        if (blocked.Length > 0) board[blocked[0] - '0', blocked[2] - '0'].Visible = false;
        EndTurn(board);
        Assert.That(board.Session.Tiles.FindAll(tile => tile.HasEntity(boss)), Has.Count.EqualTo(4));
        Assert.That(boss.GetTiles(board.Session).TrueForAll(tile => tile.HasEntity(boss)), "the boss's position matches its tiles");
        if (x is not null) Assert.That((boss.X, boss.Y, boss.Direction), Is.EqualTo((x, y, newDirection)));
        else Assert.That((boss.X, boss.Direction), Is.EqualTo((6, Direction.LEFT)).Or.EqualTo((0, Direction.RIGHT)));
    }

    [TestCase(2, 9, new[] { 0, 0, 2, 2, 2, 4 }, TestName = "Bosses throw entities every third turn")]
    [TestCase(0, 3, new[] { 2, 3, 3, 3, 3, 3 }, TestName = "Bosses throw entities up to the maximum on the board")]
    public void Bosses_throw_entities(int interval, int max, int[] thrown)
    {
        var board = Play("a b c a b c/b c a b c a/BOSS b a b c a/b a b c a b", health: 9, attackInterval: interval, max: max, moveInterval: 99);
        List<int> counts = [];
        foreach (var _ in thrown)
        {
            EndTurn(board);
            counts.Add(board.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE));
        }

        Assert.That(counts, Is.EqualTo(thrown));
    }

    [Test]
    public void A_copied_session_gives_the_same_boss_moves()
    {
        var board = Play(WideBoard, health: 9, attackInterval: 0);
        for (var turn = 0; turn < 8; turn++)
        {
            using var copy = board.Session.Clone();
            Touch(copy);
            Touch(board.Session);
            Assert.That(TextBoard.Print(copy), Is.EqualTo(TextBoard.Print(board.Session)), $"turn {turn}");
        }
    }

    [TestCase("BOSS a", false)]
    [TestCase("BOSS(> >)", true, Description = "a conveyor would move the boss")]
    public void Level_check_reports_bosses_on_invalid_tiles(string row, bool isFault)
    {
        BossGame game = new();
        EditGameController board = new(game);
        LevelConverter.Load(LevelText.Read($"board:\na b\n{row}\n", game), board);
        var faults = game.Verifiers.SelectMany(rule => rule.CheckLevel(board).ErrorMessages).Select(message => $"{message}");
        Assert.That(faults.Any(fault => fault.Contains("boss")), Is.EqualTo(isFault));
    }

    [Test]
    public void New_bosses_enter_from_the_edge_behind_them()
    {
        var board = Play("a b a b/b a b a/a b a b/b a b a", health: 5, spawning: 1);
        EndTurn(board);
        Assert.That(BossOf(board), Is.Not.Null.And.Property("X").EqualTo(2).And.Property("Durability").EqualTo(5));
        EndTurn(board);
        Assert.That(board.Session.GetEntityCount(EntityIndex.BOSS_PIECE), Is.EqualTo(1));
    }

    private static TestBoard Play(string rows, int health, int attackInterval = 99, int max = 9, int moveInterval = 0, int moveTiles = 1, int spawning = 0)
    {
        PlainGame game = new(new CheckBossStep(new BossMoveStrategy(), new BossAttackStrategy()))
        {
            BossAttackEntities = [new("Box", new FixedBlockerPiece(1))],
        };
        game.GlobalSettings.Add(new BossGlobalSetting(game)
        {
            Parameter =
            {
                Health = health, AbilityInterval = attackInterval, AbilityTargetTileCount = 2, MaxAttackEntityOnScreen = max, AttackEntityIndex = 0,
                MoveInterval = moveInterval, MoveTiles = moveTiles, SpawnEvenIfNotInMission = true,
            },
        });
        game.GlobalSettings.Add(new SpawnPieceGlobalSetting(game, new BossPiece(ColorIndex.NO_COLOR, 2, 2))
        {
            Parameter = { MinCount = spawning, MaxCount = spawning },
        });
        return new(rows, game: game);
    }

    private static BossPiece? BossOf(TestBoard board) =>
        board.Session.Tiles.Select(tile => tile.GetEntity<BossPiece>()).FirstOrDefault(boss => boss is not null);

    private static void EndTurn(TestBoard board) => Touch(board.Session);

    // Any touch counts as a move.
    private static void Touch(PlayGameController session) => Assert.That(session.Play(session.Tiles[0]), "the board settles");
}
