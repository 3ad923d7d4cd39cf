namespace Dovudaz;

/// <summary>Checks that the settings of a level match its board.</summary>
internal static class SettingChecks
{
    private const int MinColors = 3; // with only two colors, falling pieces almost always match again

    public static void CheckColors(IGameController level, LevelVerifyResult result)
    {
        if (level.Tiles.Find(tile => tile.HasCreator()) is not { } creator) return;

        var priorities = level.GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.Parameter.ColorPriorities;
        if (priorities?.Count(priority => priority != NormalPieceColorPriority.NONE) < MinColors)
            result.AddError($"New pieces have fewer than {MinColors} colors, so new matches may never stop.", creator);

        foreach (var mission in level.Missions.OfType<DestroyEntityMission>())
        {
            if (mission.MissionEntity is NormalPiece wanted && !CanAppear(wanted.Color)
                && mission.GetAutoCalculatedGoalCount(level) < mission.InitialGoalCount)
                result.AddError("The goal needs a color that new pieces don't have: {thing}", thing: wanted);
        }

        foreach (var tile in level.Tiles)
        {
            var collector = Array.Find(tile.Entities.ToArray(), entity => ColorsFor(entity).Any(color => !CanAppear(color)) && entity.CanSerialize(tile));
            if (collector is not null)
                result.AddWarning("This needs a color that new pieces don't have: {thing}", tile, collector);
        }

        bool CanAppear(ColorIndex color) => !color.IsReal || priorities?.ElementAtOrDefault(color.Value) != NormalPieceColorPriority.NONE
            || level.Tiles.Exists(tile => tile.GetEntity<ChangeColorPanel>()?.Color == color);
    }

    public static void CheckSpreader(IGameController level, LevelVerifyResult result)
    {
        if (level.Tiles.Find(tile => tile.HasEntity(EntityIndex.PERMANENT_PIECE_SPREADER)) is not { } tile) return;

        if (level.GetGlobalSetting<SpreaderGlobalSetting>(GlobalSettingIndex.PIECE_SPREADER)?.Parameter.Entity is not { } thrown || thrown is NormalPiece)
            result.AddWarning("The level doesn't set what this tree throws.", tile);
        else if (!level.Initializer.SpreaderEntities.Any(detail => detail.Entity.Index == thrown.Index))
            result.AddWarning("This tree can't throw what the level sets: {thing}", tile, thrown);
        else if (thrown is FlyAwayPiece)
            result.AddWarning("The rockets that this tree throws can hit it again, so the board may never settle.", tile);
        else if (thrown is RainbowPiece)
            result.AddWarning("The rainbow fruits that this tree throws explode after a win and can hit it again, so the bonus time may be long.", tile);
    }

    public static void CheckNewTimeBombs(IGameController level, LevelVerifyResult result)
    {
        if (!MakesTimeBombs(level)) return;

        if (CountdownOfNewTimeBombs(level) is not { } countdown) result.AddError("Level HasTimeBomb. But TimeBombGlobalSetting is not EXIST!!!");
        else if (countdown < 1) result.AddError("timeBombGlobalSetting.Parameter.creationTimeCount IS ZERO!!!");
    }

    public static void CheckTimeBombCounts(IGameController level, LevelVerifyResult result)
    {
        var bombs = level.Tiles.FindAll(tile => tile.GetEntity<TimeBombPiece>() is not null);
        if (bombs.Count == 0) return;

        var moves = level.InitialAllowedMove;
        if (bombs.Find(tile => tile.GetEntity<TimeBombPiece>()!.TimeCount >= moves) is { } slow)
            result.AddWarning($"An alarm clock counts down from {slow.GetEntity<TimeBombPiece>()!.TimeCount}, but there are only {moves} moves.", slow);
        if (CountdownOfNewTimeBombs(level) is { } countdown && countdown >= moves
            && LevelVerifyUtility.IsSpawnable(level, bombs[0].GetEntity<TimeBombPiece>()!))
            result.AddWarning($"New alarm clocks count down from {countdown}, but there are only {moves} moves.");
    }

    public static void CheckMysteries(IGameController level, LevelVerifyResult result)
    {
        if (level.Tiles.Find(tile => tile.HasEntity(EntityIndex.MYSTERY_PIECE)) is { } tile && !Mysteries(level).Exists(entry => entry.Probability > 0))
            result.AddError("The level doesn't set what this mystery box contains.", tile);
    }

    public static void CheckAreas(IGameController level, LevelVerifyResult result)
    {
        if (CameraGlobalSetting.SectionsOf(level) is not { Count: > 0 } areas) return; // without areas, the camera shows the whole board

        if (level.Tiles.Find(tile => tile.Visible && !areas.Exists(area => area.IsInsideCamera(tile))) is { } unseen)
            result.AddError("Players never see this tile, because no camera area contains it.", unseen);
    }

    public static void CheckScores(IGameController level, LevelVerifyResult result)
    {
        if (level.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.Parameter.Scores is not { } scores) return;

        if (scores.TrueForAll(score => score == 0))
        {
            if (level.Missions.Exists(mission => mission is not null)) result.AddError("All scores are 0.");
        }
        else if (scores.Zip(scores.Skip(1)).Any(pair => pair.First >= pair.Second))
        {
            result.AddError("Each star must need a higher score than the one before it.");
        }
    }

    /// <summary>Colors of the pieces that this entity has to eat or collect before it leaves the board.</summary>
    private static IEnumerable<ColorIndex> ColorsFor(Entity entity) => entity switch
    {
        BaseEatColorEntity eater => [eater.Color],
        DirectionClearBlockerPiece blocker => [blocker.Color],
        CollectColorPiece collector => (collector.Parameter.ColorIndices ?? []).Select(color => new ColorIndex(color)),
        _ => [],
    };

    private static int? CountdownOfNewTimeBombs(IGameController level) =>
        level.GetGlobalSetting<TimeBombGlobalSetting>(GlobalSettingIndex.TIME_BOMB)?.Parameter.CreationTimeCount;

    private static List<MysteryProbability> Mysteries(IGameController level) =>
        level.GetGlobalSetting<MysteryGlobalSetting>(GlobalSettingIndex.MYSTERY)?.Parameter.GeneratableEntities ?? [];

    private static bool MakesTimeBombs(IGameController level)
    {
        var mysteriesHoldTimeBombs = Mysteries(level).Exists(entry => entry.Probability > 0 && HoldsTimeBomb(entry.Entity));
        return level.Tiles.Exists(tile => tile.GetEntity<Creator>() is { } creator
            ? creator.Parameter.CreatorSelections?.Exists(selection => selection.Selected && IsSource(selection.CreatedEntity)) == true
            : IsMystery(tile.Piece));

        bool IsSource(Entity? entity) => entity?.Index == EntityIndex.TIME_BOMB_PIECE || IsMystery(entity);

        bool IsMystery(Entity? entity) => mysteriesHoldTimeBombs && entity?.Index == EntityIndex.MYSTERY_PIECE;
    }

    private static bool HoldsTimeBomb(Entity? entity) =>
        entity?.Index == EntityIndex.TIME_BOMB_PIECE || (entity as MultiEntity)?.Parameter.Entities?.Exists(HoldsTimeBomb) == true;
}
