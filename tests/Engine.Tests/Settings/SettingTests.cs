namespace Dovudaz.Tests.Settings;

public sealed class SettingTests
{
    private static readonly BombPiece Bomb = new(ColorIndex.NO_COLOR);

    [TestCase(3, "3 6 9")]
    [TestCase(1, "1 2 3 4 5 6 7 8 9")]
    public void Entities_spawn_at_the_set_interval(int interval, string turns)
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

    // Three of ten tiles contain a bomb.
    [TestCase(0, 100, 1f, 1f, true)]
    [TestCase(0, 3, 1f, 1f, false, TestName = "Maximum reached")]
    [TestCase(4, 3, 1f, 0f, true, TestName = "Below the minimum")]
    [TestCase(0, 100, 0.2f, 1f, false, TestName = "Maximum share of the board reached")]
    [TestCase(0, 100, 1f, -1f, false, TestName = "Probability too low")]
    public void Spawning_depends_on_the_board_and_the_limits(int min, int max, float maxRate, float probability, bool canSpawn)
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
    public void Spawning_stops_when_the_board_has_enough_for_the_goal()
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
    public void Stored_mystery_weights_are_matched_to_the_games_list()
    {
        PlainGame game = new() { MysteryEntities = [new("Rainbow", new RainbowPiece()), new("Bomb", Bomb), new("Cross", new CrossPiece(ColorIndex.NO_COLOR))] };
        var session = new TestBoard("a b", game: game).Session;
        MysteryGlobalSetting setting = new(game);
        setting.SetParameter(new MysteryParameter { GeneratableEntities = [new(Bomb, 7), new(null, 5)] });
        setting.InitializeAfterLoad(session);
        Assert.That(setting.Parameter.GeneratableEntities!.Select(entry => entry.Probability), Is.EqualTo(new[] { 7, 7, 0 }));
    }

    [Test]
    public void Difficulty_of_goals_is_their_score_per_move()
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
    public void Incomplete_configuration_uses_built_in_values(string text)
    {
        var (read, builtIn) = (System.Text.Json.JsonSerializer.Deserialize<Configuration>(text)!, Configuration.CreateDefault());
        Assert.That(Values(read), Is.EqualTo(Values(builtIn)));

        static (int, int) Values(Configuration configuration) =>
            (configuration.GetCascadingRate(DynamicDifficulty.NORMAL, 5), configuration.GetNormalPieceHighRatio(DynamicDifficulty.NORMAL));
    }

    [Test]
    public void Configuration_is_the_same_after_saving_and_loading()
    {
        var text = System.Text.Json.JsonSerializer.Serialize(new Configuration { NormalPieceHighRatio = { [DynamicDifficulty.HARD] = 7 } });
        var read = System.Text.Json.JsonSerializer.Deserialize<Configuration>(text)!;
        Assert.That(read.GetNormalPieceHighRatio(DynamicDifficulty.HARD), Is.EqualTo(7));
    }
}
