using Custom;

namespace Dovudaz;

/// <summary>Spawns treasures that the goals still need, starting with the type of which most are missing.</summary>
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

    /// <summary>Returns the type of which most are missing; null if the board has enough for all goals.</summary>
    private static Entity? FindMostMissed(IPlayGameController controller)
    {
        Entity? mostMissed = null;
        var missing = 0;
        foreach (var mission in controller.Missions)
        {
            if (mission?.MissionEntity is not TreasurePiece treasure) continue;

            var count = mission.GetRemainCount(controller) - controller.GetEntityCount(treasure);
            if (count > missing) (mostMissed, missing) = (treasure, count);
        }

        return mostMissed;
    }
}
