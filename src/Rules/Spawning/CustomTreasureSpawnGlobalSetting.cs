using Custom;

namespace Dovudaz;

/// <summary>Spawns the treasures that the goals still lack, those that are missed most first.</summary>
public sealed class CustomTreasureSpawnGlobalSetting(IGameInitializer initializer)
    : CustomSpawnPieceGlobalSetting(initializer, new TreasurePiece { DisplayType = (int)TreasureType.ALL })
{
    public override bool CanSpawn(IPlayGameController controller) =>
        FindMostMissed(controller) is not null && IsWanted(controller, controller.GetEntityCount(EntityIndex.TREASURE_PIECE));

    public override Entity Spawn(IPlayGameController controller)
    {
        AddSpawnCount();
        return (FindMostMissed(controller) ?? Parameter.CreatorEntity!).Clone();
    }

    /// <summary>Of equals the first in the level's order; null when every goal has enough on the board.</summary>
    private static Entity? FindMostMissed(IPlayGameController controller)
    {
        Entity? most = null;
        var missing = 0;
        foreach (var mission in controller.Missions)
        {
            if (mission?.MissionEntity is not TreasurePiece treasure) continue;

            var count = mission.GetRemainCount(controller) - controller.GetEntityCount(treasure);
            if (count > missing) (most, missing) = (treasure, count);
        }

        return most;
    }
}
