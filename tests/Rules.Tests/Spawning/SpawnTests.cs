namespace Custom.Tests.Spawning;

/// <summary>What creators produce besides fruits.</summary>
public sealed class SpawnTests
{
    [TestCase("TREASURE TREASURE a", 2, 3, TreasureType.RubberDuck, TestName = "The type of which most are missing")]
    [TestCase("a b c", 2, 2, TreasureType.Ball, TestName = "The type of the first goal if equally many are missing")]
    [TestCase("TREASURE TREASURE a", 2, 0, null, TestName = "None if there are enough")]
    public void Treasures_are_spawned_as_the_goals_need_them(string row, int balls, int ducks, TreasureType? expected)
    {
        var session = new GameBoard(row,
            missions: [CollectTreasures(TreasureType.Ball, balls), CollectTreasures(TreasureType.RubberDuck, ducks), GameBoard.Collect(9)]).Session;
        var setting = session.GlobalSettings.OfType<CustomTreasureSpawnGlobalSetting>().Single();
        Assert.That(setting.CanSpawn(session) ? (TreasureType?)setting.Spawn(session).DisplayType : null, Is.EqualTo(expected));
    }

    [Test]
    public void One_piece_per_turn_is_spawned_until_the_goal_has_enough()
    {
        var session = new GameBoard("b c a", missions: [Destroy(new MakeGrowPiece(1), 1), GameBoard.Collect(9)]).Session;
        var setting = session.GetSpawnPieceGlobalSetting(new MakeGrowPiece(1))!;
        var draws = session.Random.ReferenceCount;
        Assert.That(setting.CanSpawn(session));
        session.GetTile(0)!.SetEntity(setting.Spawn(session));
        Assert.That(setting.CanSpawn(session), Is.False);
        session.StartNewTurn();
        Assert.That(setting.CanSpawn(session), Is.False, "the goal needs no more");
        Assert.That(session.Random.ReferenceCount, Is.EqualTo(draws));
    }

    [Test]
    public void Lines_are_counted_by_direction()
    {
        var session = new GameBoard("-a b c").Session;
        var horizontal = session.GetSpawnPieceGlobalSetting(new CustomLinePiece(ColorIndex.RANDOM, LineDirection.HORIZONTAL))!;
        var vertical = session.GetSpawnPieceGlobalSetting(new CustomLinePiece(ColorIndex.RANDOM, LineDirection.VERTICAL))!;
        horizontal.Parameter.MaxCount = vertical.Parameter.MaxCount = 1;
        Assert.That((horizontal.CanSpawn(session), vertical.CanSpawn(session)), Is.EqualTo((false, true)));
    }

    private static Mission CollectTreasures(TreasureType type, int count) => Destroy(new TreasurePiece { DisplayType = (int)type }, count);

    private static Mission Destroy(Entity entity, int count) => new CustomDestroyEntityMission(entity) { Parameter = { Goal = count } };
}
