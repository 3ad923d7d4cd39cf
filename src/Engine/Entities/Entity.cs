namespace Dovudaz;

/// <summary>
/// Everything that lies on a tile. Most of a kind is data: its rules, its layer, the splashes that harm it and its
/// parameter; it overrides only what it does in a way of its own.
/// </summary>
public abstract partial class Entity
{
    private Nature _rules;
    private readonly HitTypes _splashedBy;
    private List<FlyAwayAttackData>? _comingFlyAways;

    protected Entity(EntityIndex index, Layer layer, Nature rules, HitTypes splashedBy = HitTypes.None)
    {
        Index = index;
        Layer = layer;
        _rules = rules;
        _splashedBy = splashedBy;
    }

    public EntityIndex Index { get; }

    /// <summary>The kind under which levels keep it, for what its record doesn't tell.</summary>
    public virtual EntityIndex StoredIndex => Index;

    public Layer Layer { get; set; }

    /// <summary>A variant within the kind, with a picture and missions of its own.</summary>
    public int DisplayType { get; set; }

    public MatchState MatchState { get; private set; }

    /// <summary>What the entity does when it goes off. Clones share it: whoever changes it gives the entity a new one.</summary>
    public Ability? Ability { get; protected set; }

    /// <summary>Its destruction has been scored, which happens once.</summary>
    public bool DidCalculatedScore { get; set; }

    public int DestroyScore => EntityScoreManager.GetDestroyScore(Index);

    public int HitScore => EntityScoreManager.GetHitScore(Index);

    public int CreateScore => EntityScoreManager.GetCreateScore(Index);

    /// <summary>Spawn settings count and match the kind by its variants.</summary>
    public virtual bool SeparateSpawnSettingByDisplayType => false;

    /// <summary>The fly-aways heading for this entity. They add and remove themselves.</summary>
    public List<FlyAwayAttackData> ComingFlyAways => _comingFlyAways ??= [];

    public int ComingFlyAwayCount => _comingFlyAways?.Count ?? 0;

    public virtual Entity Clone()
    {
        var clone = (Entity)MemberwiseClone();
        if (_comingFlyAways is not null) clone._comingFlyAways = [.. _comingFlyAways];
        return clone;
    }

    /// <summary>A clone for play, in which whatever was still open is drawn.</summary>
    public Entity CloneInGame(IPlayGameController controller)
    {
        var clone = Clone();
        clone.OnCreateInGame(controller);
        return clone;
    }

    /// <summary>Takes the data that a level stores. A record that belongs to another kind changes nothing.</summary>
    public abstract void SetParameter(Parameter? parameter);

    public abstract Parameter GetParameter();

    public abstract Type GetParameterType();

    /// <summary>An order between kinds and their variants; 0: the same thing to create.</summary>
    public virtual int CompareTo(Entity? other) => other switch
    {
        null => -1,
        _ when other.Index == Index => DisplayType - other.DisplayType,
        _ => (int)Index - (int)other.Index,
    };

    public virtual ColorIndex GetColor() => ColorIndex.NONE;

    public virtual int GetScore() => 10;

    /// <summary>A level file writes an entity once, at one of its tiles.</summary>
    public virtual bool CanSerialize(Tile tile) => true;

    public virtual bool CanShowTile(DrawMode mode) => true;

    public virtual bool CanCreateOnTile(Tile tile) => !tile.HasLayer(Layer);

    /// <summary>Whether this entity counts for a mission with that picture.</summary>
    public virtual bool IsValidMission(Tile? tile, Entity missionEntity) =>
        Index == missionEntity.Index && DisplayType == missionEntity.DisplayType;

    /// <summary>Whether it counts when a mission's goal is taken from the board.</summary>
    public virtual bool IsAchievableMission(Tile? tile, Entity missionEntity) => IsValidMission(tile, missionEntity);

    /// <summary>Whether a creator's entry for this template stands for that entity.</summary>
    public virtual bool IsValidCreation(Entity createdEntity) => CompareTo(createdEntity) == 0;

    public void SetMatchState(MatchState state) => MatchState = state;

    /// <summary>Serves constructors of kinds that differ from their base in single rules.</summary>
    protected void ChangeRules(Nature added = Nature.None, Nature removed = Nature.None) => _rules = (_rules | added) & ~removed;

    public override string ToString() => $"(Entity: {Index}, {MatchState})";
}
