using Custom.Trials;
using Dovudaz.BaseSerializer;
using Dovudaz.BossStrategy;

namespace Dovudaz.Tests.Bosses;

/// <summary>How bosses are hit, throw and jump.</summary>
public sealed class BossTests
{
    private const string Wide = "a b a b a b a b/b a b a b a b a/a b a b a b BOSS b/b a b a b a b a";

    [Test]
    public void Each_tile_that_an_ability_reaches_counts_and_what_was_hidden_comes_back()
    {
        var board = Play("a b c/b BOSS b/a b a/c a b", health: 3);
        var boss = BossOf(board)!;
        Assert.That(board[1, 2].Piece, Is.Null, "it hides what lies beneath");
        board.Use(new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true), board[0, 2]);
        Assert.That(boss.Durability, Is.EqualTo(1));
        board.Use(new RemoveShortCrossAbility(hasFlyAbility: false), board[0, 3]);
        Assert.That(BossOf(board), Is.Null);
        Assert.That(board.Session.Tiles.FindAll(tile => tile.HideEntities.Count > 0), Is.Empty);
        Assert.That(board[2, 3].Piece, Is.Not.Null);
    }

    [TestCase(Direction.LEFT, 3, "", 3, 1, Direction.LEFT, TestName = "Three tiles on")]
    [TestCase(Direction.LEFT, 3, "3,1", 1, 1, Direction.LEFT, TestName = "Further where there is no room")]
    [TestCase(Direction.LEFT, 7, "", null, null, null, TestName = "Anew from an edge when the way leaves the board")]
    [TestCase(Direction.NONE, 3, "", 6, 1, Direction.NONE, TestName = "One that heads nowhere stays")]
    public void Jumps(Direction direction, int distance, string blocked, int? x, int? y, Direction? heading)
    {
        var board = Play(Wide, health: 9, moveTiles: distance);
        var boss = BossOf(board)!;
        boss.Direction = direction;
        if (blocked.Length > 0) board[blocked[0] - '0', blocked[2] - '0'].Visible = false;
        EndTurn(board);
        Assert.That(board.Session.Tiles.FindAll(tile => tile.HasEntity(boss)), Has.Count.EqualTo(4));
        Assert.That(boss.GetTiles(board.Session).TrueForAll(tile => tile.HasEntity(boss)), "it lies where it says");
        if (x is not null) Assert.That((boss.X, boss.Y, boss.Direction), Is.EqualTo((x, y, heading)));
        else Assert.That((boss.X, boss.Direction), Is.EqualTo((6, Direction.LEFT)).Or.EqualTo((0, Direction.RIGHT)));
    }

    [TestCase(2, 9, new[] { 0, 0, 2, 2, 2, 4 }, TestName = "Every third turn")]
    [TestCase(0, 3, new[] { 2, 3, 3, 3, 3, 3 }, TestName = "Until there are enough of them")]
    public void Throws(int interval, int most, int[] thrown)
    {
        var board = Play("a b c a b c/b c a b c a/BOSS b a b c a/b a b c a b", health: 9, attackInterval: interval, most: most, moveInterval: 99);
        List<int> counts = [];
        foreach (var _ in thrown)
        {
            EndTurn(board);
            counts.Add(board.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE));
        }

        Assert.That(counts, Is.EqualTo(thrown));
    }

    [Test]
    public void A_copy_foresees_what_bosses_do()
    {
        var board = Play(Wide, health: 9, attackInterval: 0);
        for (var turn = 0; turn < 8; turn++)
        {
            using var copy = board.Session.Clone();
            Touch(copy);
            Touch(board.Session);
            Assert.That(TextBoard.Print(copy), Is.EqualTo(TextBoard.Print(board.Session)), $"turn {turn}");
        }
    }

    [TestCase("BOSS a", false)]
    [TestCase("BOSS(> >)", true, Description = "a carpet would carry it off")]
    public void One_that_stands_where_it_cannot_is_a_fault_of_the_level(string row, bool isFault)
    {
        BossGame game = new();
        EditGameController board = new(game);
        LevelConverter.Load(LevelText.Read($"board:\na b\n{row}\n", game), board);
        var faults = game.Verifiers.SelectMany(rule => rule.CheckLevel(board).ErrorMessages).Select(message => $"{message}");
        Assert.That(faults.Any(fault => fault.Contains("boss")), Is.EqualTo(isFault));
    }

    [Test]
    public void New_ones_come_in_from_the_edge_behind_them()
    {
        var board = Play("a b a b/b a b a/a b a b/b a b a", health: 5, spawning: 1);
        EndTurn(board);
        Assert.That(BossOf(board), Is.Not.Null.And.Property("X").EqualTo(2).And.Property("Durability").EqualTo(5));
        EndTurn(board);
        Assert.That(board.Session.GetEntityCount(EntityIndex.BOSS_PIECE), Is.EqualTo(1));
    }

    private static TestBoard Play(string rows, int health, int attackInterval = 99, int most = 9, int moveInterval = 0, int moveTiles = 1, int spawning = 0)
    {
        PlainGame game = new(new CheckBossStep(new BossMoveStrategy(), new BossAttackStrategy()))
        {
            BossAttackEntities = [new("Box", new FixedBlockerPiece(1))],
        };
        game.GlobalSettings.Add(new BossGlobalSetting(game)
        {
            Parameter =
            {
                Health = health, AbilityInterval = attackInterval, AbilityTargetTileCount = 2, MaxAttackEntityOnScreen = most, AttackEntityIndex = 0,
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

    // A touch is a move, whatever it does.
    private static void Touch(PlayGameController session) => Assert.That(session.Play(session.Tiles[0]), "the board settles");
}
