using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Finds out which entities can appear on the board during play.</summary>
public static class LevelVerifyUtility
{
    public static bool IsSpawnable(IGameController controller, Entity entity) => entity switch
    {
        ClimberPiece => controller.GetEntityCount(EntityIndex.CLIMBER_CHANGER) > 0,
        GrowPiece when controller.GetEntityCount(EntityIndex.MAKE_GROW_PIECE) > 0 || IsMadeByCreator(controller, new MakeGrowPiece(1))
            || IsThrown(controller, thrown => thrown.Index == EntityIndex.MAKE_GROW_PIECE) => true,
        DurableCover => controller.GetEntityCount(EntityIndex.MAKE_DURABLE_COVER_PANEL) > 0,
        _ => IsThrown(controller, other => other.CompareTo(entity) == 0) || IsMadeByPanel(controller, entity)
            || IsMadeByBoss(controller, entity) || IsMadeByCreator(controller, entity),
    };

    public static bool IsValidSpawnSetting(SpawnPieceGlobalSetting spawnSetting) =>
        spawnSetting.Parameter is { MinCount: > 0 } or { SpawnCountPerTurn: > 0, MaxCount: > 0 };

    /// <summary>The level has spreaders that throw such an entity.</summary>
    internal static bool IsThrown(IGameController controller, Predicate<Entity> wanted) =>
        controller.GetEntityCount(EntityIndex.PERMANENT_PIECE_SPREADER) > 0
        && controller.GetGlobalSetting<SpreaderGlobalSetting>(GlobalSettingIndex.PIECE_SPREADER)?.Parameter.Entity is { } thrown && wanted(thrown);

    /// <summary>Entities like this one can appear on the board again after the last one has been destroyed.</summary>
    internal static bool CanReturn(IGameController controller, Entity cleared) =>
        IsMadeByMatches(cleared) || IsSpawnable(controller, cleared) || IsMystery(controller, cleared)
        || (cleared is GrowPiece && controller.GetEntityCount(EntityIndex.GENERATE_GROW_PIECE) > 0);

    /// <summary>
    /// True for normal pieces, which fall from above, and special pieces, which matches create. Crosses count in every game, even if no match
    /// creates them.
    /// </summary>
    internal static bool IsMadeByMatches(Entity entity) => entity is NormalPiece or LinePiece or BombPiece or RainbowPiece or CrossPiece or FlyAwayPiece;

    /// <summary>A mystery piece can turn into such an entity.</summary>
    internal static bool IsMystery(IGameController controller, Entity wanted) =>
        controller.GetEntityCount(EntityIndex.MYSTERY_PIECE) > 0
        && controller.GetGlobalSetting<MysteryGlobalSetting>(GlobalSettingIndex.MYSTERY)?.Parameter.GeneratableEntities?
            .Exists(entry => entry.Probability > 0 && entry.Entity?.Index == wanted.Index) == true;

    private static bool IsMadeByPanel(IGameController controller, Entity entity) =>
        controller.Tiles.Exists(tile => tile.GetEntity<CreateSpecialPiecePanel>()?.Parameter.GeneratableEntities?
            .Exists(entry => entry.Probability > 0 && entry.Entity?.CompareTo(entity) == 0) == true);

    private static bool IsMadeByBoss(IGameController controller, Entity entity)
    {
        var game = controller.Initializer;
        if (game.BossAttackEntities is not { } attacks) return false;
        if (game.CreatorEntities.FirstOrDefault(detail => IsBoss(detail.Entity)) is not { } boss) return false;
        if (controller.GetSpawnPieceGlobalSetting(boss.Entity) is not { } spawning) return false;

        var canAppear = IsValidSpawnSetting(spawning);
        if (canAppear && IsBoss(entity)) return true;
        if (controller.GetGlobalSetting<BossGlobalSetting>(GlobalSettingIndex.BOSS)?.Parameter is not { AbilityTargetTileCount: > 0 } setting) return false;

        var isWanted = setting.SpawnEvenIfNotInMission || controller.Missions.Exists(mission => mission is not null && IsBoss(mission.MissionEntity));
        return (controller.GetEntityCount(EntityIndex.BOSS_PIECE) > 0 || (canAppear && isWanted))
            && attacks.ElementAtOrDefault(setting.AttackEntityIndex)?.Entity.CompareTo(entity) == 0;

        static bool IsBoss(Entity other) => other.Index == EntityIndex.BOSS_PIECE;
    }

    private static bool IsMadeByCreator(IGameController controller, Entity entity)
    {
        foreach (var tile in controller.Tiles)
        {
            var selections = tile.GetEntity<Creator>()?.Parameter.CreatorSelections ?? [];
            if (selections.Find(selection => Makes(selection.CreatedEntity, entity)) is not { Selected: true, CreatedEntity: { } made }) continue;
            if (controller.GetSpawnPieceGlobalSetting(made) is not { } setting) Debugger.Error($"Target spawn setting is null: {made}");
            else if (IsValidSpawnSetting(setting)) return true;
        }

        return false;
    }

    private static bool Makes(Entity? created, Entity wanted) =>
        wanted is TreasurePiece ? created?.Index == wanted.Index : created?.CompareTo(wanted) == 0;
}
