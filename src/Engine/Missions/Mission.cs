namespace Dovudaz;

/// <summary>Kinds of goals. Level files store the numbers.</summary>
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

/// <summary>What an event was for a goal.</summary>
public enum MissionResult
{
    NONE = 0,

    /// <summary>What is left changed without a step towards the goal.</summary>
    CHANGED = 1,

    /// <summary>One step closer.</summary>
    ACHIEVED = 2,
}

/// <summary>One goal of a level. It is told of everything that happens on the board and counts what concerns it.</summary>
public abstract class Mission(MissionIndex index, Entity missionEntity)
{
    public MissionIndex Index { get; } = index;

    /// <summary>The pattern of what counts, and the goal's picture.</summary>
    public Entity MissionEntity { get; set; } = missionEntity;

    /// <summary>What was left when the level started.</summary>
    public int InitialGoalCount { get; private set; }

    /// <summary>The tiles that the goal watches: the whole board or a section of it.</summary>
    protected IReadOnlyList<Tile> Tiles { get; private set; } = [];

    /// <summary>While enough of the goal's entities lie on the board, spawn settings make no more of them.</summary>
    public virtual bool IsSuppressSpawn => true;

    public virtual Mission Clone() => (Mission)MemberwiseClone();

    /// <summary>A copy that watches the same tiles of another board.</summary>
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

    /// <summary>What is left to do; 0 or less: done.</summary>
    public abstract int GetRemainCount(IGameController controller);

    /// <summary>Whether the entity counts for this goal.</summary>
    public virtual bool IsValid(Tile? tile, Entity entity) => entity.IsValidMission(tile, MissionEntity);

    public virtual MissionResult OnCreateEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual MissionResult OnHitEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual MissionResult OnDestroyEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public virtual int GetTotalScore() => MissionEntity.GetScore() * InitialGoalCount;

    /// <summary>The entity that views draw for the goal.</summary>
    public virtual Entity CreateMissionEntity(IGameController controller) => MissionEntity.Clone();

    public abstract void SetParameter(Parameter? parameter);

    public abstract Parameter GetParameter();

    public abstract Type GetParameterType();

    /// <summary>0: the same goal.</summary>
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
