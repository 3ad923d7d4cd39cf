namespace Dovudaz;

/// <summary>
/// Anything that lies on a tile. A kind of entity consists mostly of data: its rules, its layer, its parameter and the splash hits that harm it.
/// Kinds override only methods with special behavior.
/// </summary>
public abstract partial class Entity
{
    private EntityRules _rules;
    private readonly HitTypes _splashedBy;
    private List<FlyAwayAttackData>? _comingFlyAways;

    protected Entity(EntityIndex index, Layer layer, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    {
        Index = index;
        Layer = layer;
        _rules = rules;
        _splashedBy = splashedBy;
    }

    public EntityIndex Index { get; }

    /// <summary>Kind that level files store. Overridden to keep information that the parameter doesn't contain.</summary>
    public virtual EntityIndex StoredIndex => Index;

    public Layer Layer { get; set; }

    /// <summary>Variant of the kind, with its own image. Levels can have goals for a single variant.</summary>
    public int DisplayType { get; set; }

    public MatchState MatchState { get; private set; }

    /// <summary>Runs when the entity is destroyed. Clones share the object, so assign a new ability instead of changing it.</summary>
    public Ability? Ability { get; protected set; }

    /// <summary>The score for the entity's destruction has already been added.</summary>
    public bool DidCalculatedScore { get; set; }

    public int DestroyScore => EntityScoreManager.GetDestroyScore(Index);

    public int HitScore => EntityScoreManager.GetHitScore(Index);

    public int CreateScore => EntityScoreManager.GetCreateScore(Index);

    /// <summary>Spawn settings treat each display type of this kind separately.</summary>
    public virtual bool SeparateSpawnSettingByDisplayType => false;

    /// <summary>Fly-away pieces in flight whose target is this entity. They add and remove themselves.</summary>
    public List<FlyAwayAttackData> ComingFlyAways => _comingFlyAways ??= [];

    public int ComingFlyAwayCount => _comingFlyAways?.Count ?? 0;

    public virtual Entity Clone()
    {
        var clone = (Entity)MemberwiseClone();
        if (_comingFlyAways is not null) clone._comingFlyAways = [.. _comingFlyAways];
        return clone;
    }

    /// <summary>Returns a clone for play, whose random properties are set.</summary>
    public Entity CloneInGame(IPlayGameController controller)
    {
        var clone = Clone();
        clone.OnCreateInGame(controller);
        return clone;
    }

    /// <summary>Sets the data that a level stores. Ignores data of another kind.</summary>
    public abstract void SetParameter(Parameter? parameter);

    public abstract Parameter GetParameter();

    public abstract Type GetParameterType();

    /// <summary>Orders entities by kind and variant. Returns 0 if both are the same.</summary>
    public virtual int CompareTo(Entity? other) => other switch
    {
        null => -1,
        _ when other.Index == Index => DisplayType - other.DisplayType,
        _ => (int)Index - (int)other.Index,
    };

    public virtual ColorIndex GetColor() => ColorIndex.NONE;

    public virtual int GetScore() => 10;

    /// <summary>True for the one tile at which a level file stores the entity.</summary>
    public virtual bool CanSerialize(Tile tile) => true;

    public virtual bool CanShowTile(DrawMode mode) => true;

    public virtual bool CanCreateOnTile(Tile tile) => !tile.HasLayer(Layer);

    /// <summary>True if the entity counts for a mission that asks for <paramref name="missionEntity"/>.</summary>
    public virtual bool IsValidMission(Tile? tile, Entity missionEntity) =>
        Index == missionEntity.Index && DisplayType == missionEntity.DisplayType;

    /// <summary>True if the entity counts when the number that a mission asks for is calculated from the board.</summary>
    public virtual bool IsAchievableMission(Tile? tile, Entity missionEntity) => IsValidMission(tile, missionEntity);

    /// <summary>For an entity in a creator's list of templates: returns true if the creator may also make the given entity.</summary>
    public virtual bool IsValidCreation(Entity createdEntity) => CompareTo(createdEntity) == 0;

    public void SetMatchState(MatchState state) => MatchState = state;

    /// <summary>Changes some rules of the base class. For constructors.</summary>
    protected void ChangeRules(EntityRules added = EntityRules.None, EntityRules removed = EntityRules.None) => _rules = (_rules | added) & ~removed;

    public override string ToString() => $"(Entity: {Index}, {MatchState})";
}
