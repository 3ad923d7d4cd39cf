namespace Dovudaz;

/// <summary>Adds up what happens on a copy.</summary>
public sealed class SimulationResult(PlayGameController copy, IWeightStrategy weightStrategy)
    : IPlayGameHitEvent, IPlayGameSplashHitEvent, IPlayGameCreateEntityEvent
{
    public int Score { get; private set; }

    public PlayGameController Controller => copy;

    public bool IsCleared => copy.IsMissionCompleted();

    public void OnHit(IPlayGameController controller, Tile tile, Entity entity, HitType hitType, Ability? hitAbility) => Score += GetScore(tile, entity);

    public void OnSplashHit(IPlayGameController controller, Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity, Ability? hitAbility) =>
        Score += GetScore(tile, entity);

    public void OnCreateEntity(IPlayGameController controller, EntityIndex index)
    {
        if (index.IsSpecialPiece()) Score += (int)weightStrategy.ExtraWeight;
    }

    private int GetScore(Tile tile, Entity entity)
    {
        if (IsWanted(tile, entity)) return (int)(weightStrategy.MissionWeight * weightStrategy.GetMissionEntityWeight(entity));
        if (IsUnderTreasure(tile)) return (int)weightStrategy.ExtraWeight;
        return (int)(entity is TimeBombPiece bomb ? weightStrategy.GetTimeBombScore(bomb.TimeCount) : weightStrategy.GetEntityWeight(entity));
    }

    private bool IsWanted(Tile tile, Entity entity)
    {
        foreach (var mission in copy.Missions)
            if (mission is not null && mission.GetRemainCount(copy) > 0 && entity.IsValidMission(tile, mission.MissionEntity)) return true;
        return false;
    }

    // Whatever goes away below a treasure helps it down.
    private bool IsUnderTreasure(Tile tile)
    {
        if (tile.HasLayer(Layer.CONVEYOR)) return false;
        for (var above = tile.Index + copy.Width; above < copy.Tiles.Count; above += copy.Width)
            if (copy.Tiles[above].HasEntity(EntityIndex.TREASURE_PIECE)) return true;
        return false;
    }
}
