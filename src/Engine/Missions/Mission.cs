namespace Dovudaz;

/// <summary>Types of goals. Level files store the numbers.</summary>
public enum MissionIndex
{
    NONE = 0,
    DESTROY_ENTITY = 1,
    ELIMINATE_ENTITY = 3,
    HIT_ENTITY = 4,
    FILL_ENTITY = 5,
    ELIMINATE_DURABILITY_ENTITY = 6,
    MERGE_SPECIAL_PIECE = 7,
    REACH_TO_SCORE = 8,
}

/// <summary>Effect of an event on a goal.</summary>
public enum MissionResult
{
    NONE = 0,

    /// <summary>The remaining count has grown, because the board has a new entity that counts for the goal.</summary>
    CHANGED = 1,

    /// <summary>The event was progress towards the goal.</summary>
    ACHIEVED = 2,
}

/// <summary>A goal of a level. Receives all events of the board and counts the relevant ones.</summary>
public abstract class Mission(MissionIndex index, Entity missionEntity)
{
    public MissionIndex Index { get; } = index;

    /// <summary>Example of the entities that the goal asks for. Also shown as the goal's icon.</summary>
    public Entity MissionEntity { get; set; } = missionEntity;

    /// <summary>Remaining count at the start of the level.</summary>
    public int InitialGoalCount { get; private set; }

    /// <summary>The tiles that count for the goal: the whole board or one section.</summary>
    protected IReadOnlyList<Tile> Tiles { get; private set; } = [];

    /// <summary>Spawn settings stop creating the goal's entities while the board has enough of them.</summary>
    public virtual bool IsSuppressSpawn => true;

    public virtual Mission Clone() => (Mission)MemberwiseClone();

    /// <summary>Copies the goal for a copy of the board.</summary>
    public Mission CloneFor(IGameController copy)
    {
        var clone = Clone();
        clone.Tiles = Tiles.Count == copy.Tiles.Count ? copy.Tiles : [.. Tiles.Select(tile => copy.Tiles[tile.Index])];
        return clone;
    }

    public virtual void AfterInitialize(IGameController controller, IReadOnlyList<Tile> missionTiles)
    {
        Tiles = missionTiles;
        InitialGoalCount = GetRemainCount(controller);
    }

    /// <summary>Remaining count. The goal is complete at 0 or less.</summary>
    public abstract int GetRemainCount(IGameController controller);

    /// <summary>The entity counts for this goal.</summary>
    public virtual bool IsValid(Tile? tile, Entity entity) => entity.IsValidMission(tile, MissionEntity);

    public virtual MissionResult OnCreateEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual MissionResult OnHitEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual MissionResult OnDestroyEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual int GetTotalScore() => MissionEntity.GetScore() * InitialGoalCount;

    /// <summary>Creates the entity that is shown for the goal.</summary>
    public virtual Entity CreateMissionEntity(IGameController controller) => MissionEntity.Clone();

    public abstract void SetParameter(Parameter? parameter);

    public abstract Parameter GetParameter();

    public abstract Type GetParameterType();

    /// <summary>Returns 0 for equal goals.</summary>
    public virtual int CompareTo(Mission? other) => other switch
    {
        null => -1,
        _ when other.Index == Index => MissionEntity.CompareTo(other.MissionEntity),
        _ => (int)Index - (int)other.Index,
    };

    public override string ToString() => $"(Mission: {Index}, {MissionEntity})";
}

public abstract class MissionWithParameter<T>(MissionIndex index, Entity missionEntity, T parameter)
    : Mission(index, missionEntity) where T : Parameter
{
    public T Parameter { get; private set; } = parameter;

    public override Mission Clone()
    {
        var clone = (MissionWithParameter<T>)base.Clone();
        clone.Parameter = (T)Parameter.Clone();
        return clone;
    }

    public override void SetParameter(Parameter? parameter) => Parameter = parameter as T ?? Parameter;

    public override Parameter GetParameter() => Parameter;

    public override Type GetParameterType() => typeof(T);
}
