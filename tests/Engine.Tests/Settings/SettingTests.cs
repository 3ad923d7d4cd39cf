namespace Dovudaz.Tests.Settings;

public sealed class SettingTests
{
    private static readonly BombPiece Bomb = new(ColorIndex.NO_COLOR);

    [TestCase(3, "3 6 9")]
    [TestCase(1, "1 2 3 4 5 6 7 8 9")]
    public void Spawns_come_at_intervals(int interval, string turns)
    {
        var session = new TestBoard("a b").Session;
        SpawnPieceGlobalSetting setting = new(session.Initializer, Bomb) { Parameter = { GenerateInterval = interval } };
        setting.OnStartGame(session);
        List<int> spawned = [];
        for (var turn = 1; turn < 10; turn++)
        {
            setting.OnStartNewTurn(session);
            if (!setting.CanSpawn(session)) continue;

            setting.Spawn(session);
            spawned.Add(turn);
        }

        Assert.That(string.Join(' ', spawned), Is.EqualTo(turns));
    }

    // Three of ten tiles hold a bomb.
    [TestCase(0, 100, 1f, 1f, true)]
    [TestCase(0, 3, 1f, 1f, false, TestName = "Enough of them")]
    [TestCase(4, 3, 1f, 0f, true, TestName = "Too few of them: at once")]
    [TestCase(0, 100, 0.2f, 1f, false, TestName = "Too large a part of the board")]
    [TestCase(0, 100, 1f, -1f, false, TestName = "No luck")]
    public void Spawns_depend_on_the_board(int min, int max, float maxRate, float probability, bool canSpawn)
    {
        var session = new TestBoard("* * * a b c d e f a").Session;
        SpawnPieceGlobalSetting setting = new(session.Initializer, Bomb)
        {
            Parameter = { MinCount = min, MaxCount = max, MaxRate = maxRate, SpawnProbability = probability },
        };
        setting.OnStartGame(session);
        Assert.That(setting.CanSpawn(session), Is.EqualTo(canSpawn));
    }

    [Test]
    public void No_more_come_than_a_goal_needs()
    {
        DestroyEntityMission goal = new(Bomb) { Parameter = { Goal = 2 } };
        var session = new TestBoard("* * a b", missions: goal).Session;
        SpawnPieceGlobalSetting setting = new(session.Initializer, Bomb);
        setting.OnStartGame(session);
        Assert.That(setting.CanSpawn(session), Is.False);

        session.Tiles[0].DestroyEntityForce(Layer.PIECE, ignoreDestroyMission: true);
        Assert.That(setting.CanSpawn(session), Is.True);
    }

    [Test]
    public void Mystery_entries_find_their_place_in_the_games_list()
    {
        PlainGame game = new() { MysteryEntities = [new("Rainbow", new RainbowPiece()), new("Bomb", Bomb), new("Cross", new CrossPiece(ColorIndex.NO_COLOR))] };
        var session = new TestBoard("a b", game: game).Session;
        MysteryGlobalSetting setting = new(game);
        setting.SetParameter(new MysteryParameter { GeneratableEntities = [new(Bomb, 7), new(null, 5)] });
        setting.InitializeAfterLoad(session);
        Assert.That(setting.Parameter.GeneratableEntities!.Select(entry => entry.Probability), Is.EqualTo(new[] { 7, 7, 0 }));
    }

    [Test]
    public void Goals_are_as_hard_as_their_points_for_each_move()
    {
        DestroyEntityMission goal = new(Bomb) { Parameter = { Goal = 30 } };
        var session = new TestBoard("a b", missions: goal).Session;
        MissionScores_Match3[] rows =
        [
            new(MissionIndex.HIT_ENTITY, EntityIndex.BOMB_PIECE, EntityIndex.NONE, 9),
            new(MissionIndex.DESTROY_ENTITY, EntityIndex.BOMB_PIECE, EntityIndex.NONE, 0.5f),
        ];
        Assert.That(MissionScoreManager.GetMissionScore(session, rows), Is.EqualTo(0.75f));
    }

    [TestCase("""{"cascadingConfigurations": null, "normalPieceHighRatio": null}""")]
    [TestCase("""{"cascadingConfigurations": {"2": null}}""")]
    [TestCase("""{"cascadingConfigurations": {"2": {"options": null}}}""")]
    [TestCase("""{"cascadingConfigurations": {"2": {"options": [null]}}}""")]
    public void Where_the_tuning_says_nothing_built_in_values_hold(string text)
    {
        var (read, builtIn) = (System.Text.Json.JsonSerializer.Deserialize<Configuration>(text)!, Configuration.CreateDefault());
        Assert.That(Values(read), Is.EqualTo(Values(builtIn)));

        static (int, int) Values(Configuration tuning) =>
            (tuning.GetCascadingRate(DynamicDifficulty.NORMAL, 5), tuning.GetNormalPieceHighRatio(DynamicDifficulty.NORMAL));
    }

    [Test]
    public void Tuning_is_read_as_it_was_written()
    {
        var text = System.Text.Json.JsonSerializer.Serialize(new Configuration { NormalPieceHighRatio = { [DynamicDifficulty.HARD] = 7 } });
        var read = System.Text.Json.JsonSerializer.Deserialize<Configuration>(text)!;
        Assert.That(read.GetNormalPieceHighRatio(DynamicDifficulty.HARD), Is.EqualTo(7));
    }
}
