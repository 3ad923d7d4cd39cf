using Custom;

namespace Dovudaz;

/// <summary>Spawns treasures that the goals still need, starting with the type that the board lacks most.</summary>
public sealed class CustomTreasureSpawnGlobalSetting(IGameInitializer initializer)
    : CustomSpawnPieceGlobalSetting(initializer, new TreasurePiece { DisplayType = (int)TreasureType.ALL })
{
    public override bool CanSpawn(IPlayGameController controller) =>
        FindMostNeeded(controller) is not null && IsWanted(controller, controller.GetEntityCount(EntityIndex.TREASURE_PIECE));

    public override Entity Spawn(IPlayGameController controller)
    {
        AddSpawnCount();
        return (FindMostNeeded(controller) ?? Parameter.CreatorEntity!).Clone();
    }

    /// <summary>Returns the type that the board lacks most; null if it has enough for all goals.</summary>
    private static Entity? FindMostNeeded(IPlayGameController controller)
    {
        Entity? mostNeeded = null;
        var missing = 0;
        foreach (var mission in controller.Missions)
        {
            if (mission?.MissionEntity is not TreasurePiece treasure) continue;

            var count = mission.GetRemainCount(controller) - controller.GetEntityCount(treasure);
            if (count > missing) (mostNeeded, missing) = (treasure, count);
        }

        return mostNeeded;
    }
}
