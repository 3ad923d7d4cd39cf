namespace Custom;

/// <summary>Settings that a level can store, with their default values.</summary>
internal static class LevelSettings
{
    public static List<GlobalSetting> Make(IGameInitializer game) =>
    [
        new ScoreGlobalSetting(game),
        new DifficultyGlobalSetting(game),
        new CustomTreasureSpawnGlobalSetting(game),
        .. game.CreatorEntities.SelectMany(detail => Spawning(game, detail.Entity)),
        new SpreaderGlobalSetting(game),
        new NormalPieceGlobalSetting(game),
        new CameraGlobalSetting(game),
        new CascadingGlobalSetting(game),
    ];

    private static GlobalSetting[] Spawning(IGameInitializer game, Entity entity) => entity.Index switch
    {
        EntityIndex.TREASURE_PIECE => [], // treasures are spawned by a setting of their own, when the goals need them
        EntityIndex.TIME_BOMB_PIECE => [new CustomSpawnPieceGlobalSetting(game, entity), new TimeBombGlobalSetting(game)],
        EntityIndex.MYSTERY_PIECE => [new CustomSpawnPieceGlobalSetting(game, entity), new MysteryGlobalSetting(game)],
        _ => [new CustomSpawnPieceGlobalSetting(game, entity)],
    };
}
