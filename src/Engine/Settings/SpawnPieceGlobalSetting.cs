namespace Dovudaz;

/// <summary>How often the level's creators make a certain entity.</summary>
public class SpawnPieceGlobalSetting(IGameInitializer initializer, Entity? entity) : GlobalSettingWithParameter<SpawnConditionParameter>(
    GlobalSettingIndex.SPAWN_PIECE, initializer, new() { CreatorEntity = entity, MaxCount = 100, SpawnCountPerTurn = 1 })
{
    private int _remainTurn;
    private int _spawnCount;
    private bool _hasSpawned;

    public override bool IsEqual(GlobalSetting? other) =>
        other is SpawnPieceGlobalSetting { Parameter.CreatorEntity: { } stored } && Parameter.CreatorEntity is { } entity
        && stored.IsValidCreation(entity);

    public override void OnStartGame(IPlayGameController controller)
    {
        _hasSpawned = false;
        _remainTurn = Parameter.GenerateInterval;
        _spawnCount = 0;
    }

    /// <summary>Counts the turns until creators may make the entity again. From then on, they may do so until a turn ends in which one has spawned.</summary>
    public override void OnStartNewTurn(IPlayGameController controller)
    {
        if (_hasSpawned && _remainTurn < 1) _remainTurn = Parameter.GenerateInterval;
        _remainTurn--;
        _spawnCount = 0;
        _hasSpawned = false;
    }

    /// <summary>Draws a random number only if all other conditions are met.</summary>
    public virtual bool CanSpawn(IPlayGameController controller)
    {
        if (Parameter.CreatorEntity is not { } entity) return false;

        var count = GetEntityCount(controller, entity);
        foreach (var mission in controller.Missions)
        {
            if (mission?.IsSuppressSpawn == true && mission.IsValid(null, entity) && count >= mission.GetRemainCount(controller)) return false;
        }

        return IsWanted(controller, count);
    }

    public virtual Entity Spawn(IPlayGameController controller)
    {
        AddSpawnCount();
        return Parameter.CreatorEntity!.CloneInGame(controller);
    }

    /// <summary>Counts a new entity for the limits. Call it if the entity wasn't created by <see cref="Spawn"/>.</summary>
    public void AddSpawnCount()
    {
        _hasSpawned = true;
        _spawnCount++;
    }

    /// <summary>True if the setting's limits allow one more entity. Doesn't check whether a goal needs it.</summary>
    protected bool IsWanted(IPlayGameController controller, int count) =>
        count < Parameter.MinCount
        || (count < Parameter.MaxCount && _remainTurn < 1 && _spawnCount < Parameter.SpawnCountPerTurn && HasChance(controller, count));

    protected virtual bool HasChance(IPlayGameController controller, int count)
    {
        var places = Math.Max(count + GetPlaceableTileCount(controller), 1);
        return (float)count / places <= Parameter.MaxRate && controller.Random.NextDouble() <= Parameter.SpawnProbability;
    }

    protected virtual int GetEntityCount(IPlayGameController controller, Entity entity) =>
        entity.SeparateSpawnSettingByDisplayType ? controller.GetEntityCount(entity) : controller.GetEntityCount(entity.Index);

    protected virtual int GetPlaceableTileCount(IPlayGameController controller) => controller.Tiles.Count(tile =>
        tile.Visible && !tile.HasLock() && (tile.Entities.Rules & EntityRules.PreventMatch) == 0);
}
