namespace Dovudaz;

// This part finds, places and removes entities.
public partial class Tile
{
    public bool HasLayer(Layer layer) => Entities[layer] is not null;

    public Entity? GetEntity(Layer layer) => Entities[layer];

    public Entity? GetEntity(EntityIndex index)
    {
        foreach (var entity in Entities)
        {
            if (entity.Index == index) return entity;
        }

        return null;
    }

    public Entity? GetEntity(EntityIndex index, int displayType)
    {
        foreach (var entity in Entities)
        {
            if (entity.Index == index && entity.DisplayType == displayType) return entity;
        }

        return null;
    }

    public T? GetEntity<T>() where T : class
    {
        foreach (var entity in Entities)
        {
            if (entity is T found) return found;
        }

        return null;
    }

    /// <summary>Finds an entity by its class. Entities that are temporarily hidden come first.</summary>
    public T? GetEntityIncludeHide<T>() where T : class => _hidden?.OfType<T>().FirstOrDefault() ?? GetEntity<T>();

    public bool HasEntity(EntityIndex index) => GetEntity(index) is not null;

    public bool HasEntity(Entity entity) => ReferenceEquals(Entities[entity.Layer], entity);

    public bool HasEntityByCompareTo(Entity entity)
    {
        foreach (var other in Entities)
        {
            if (other.CompareTo(entity) == 0) return true;
        }

        return false;
    }

    public bool HasEntityByMission(Tile tile, Entity missionEntity)
    {
        foreach (var entity in Entities)
        {
            if (entity.IsValidMission(tile, missionEntity)) return true;
        }

        return false;
    }

    /// <summary>Places a new entity on the tile. Destroys the previous entity of its layer, and reports both changes.</summary>
    public void SetEntity(Entity entity, bool ignoreDestroyMission = false, bool ignoreEffect = false)
    {
        SetEntitySilently(entity, ignoreDestroyMission, ignoreEffect);
        _board.SendCreateEntity(this, entity, isLoading: false, ignoreMission: false);
        entity.InitializeAfterCreateEntity(_board, this);
        Checked = true;
    }

    /// <summary>Like SetEntity, but neither reports nor initializes the new entity.</summary>
    public void SetEntitySilently(Entity entity, bool ignoreDestroyMission = false, bool ignoreEffect = false)
    {
        DestroyEntityForce(entity.Layer, ignoreDestroyMission, ignoreEffect);
        AddOrUpdateEntity(entity);
        Checked = true;
    }

    /// <summary>Sets the entity of a layer. The previous one is removed without being reported.</summary>
    public void AddOrUpdateEntity(Entity entity)
    {
        if (Entities[entity.Layer] is { } other) RemoveEntity(other);
        Put(entity);
    }

    public void AddOrUpdateEntities(List<Entity> entities)
    {
        foreach (var entity in entities) AddOrUpdateEntity(entity);
    }

    /// <summary>Receives an entity from another tile and destroys the previous one of its layer. For example, ice replaces a ribbon.</summary>
    internal void Receive(Entity entity)
    {
        var replaced = Entities[entity.Layer];
        AddOrUpdateEntity(entity); // must come first: when an old cage is destroyed, its captive is freed unless the new cage is already there
        if (replaced is null) return;

        replaced.SetMatchState(MatchState.DESTROYED);
        _board.SendDestroyEntity(this, replaced, ignoreMission: false, ignoreEffect: false, HitType.NONE).Forget();
    }

    public bool RemoveEntity(Entity? entity)
    {
        if (entity is null || !Entities.Remove(entity)) return false;

        _tally.Changes++;
        if ((entity.Rules & EntityRules.AffectsFalling) != 0) _board.InvalidateFlow();
        return true;
    }

    /// <summary>Destroys the entity. Returns false if it isn't on this tile or can't be destroyed. Doesn't wait for the effects.</summary>
    public bool DestroyEntity(Entity? entity, HitType hitType = HitType.NONE, bool ignoreDestroyMission = false,
        bool ignoreEffect = false)
    {
        if (entity is null || !entity.CanDestroy() || !Destroy(entity, hitType, ignoreDestroyMission, ignoreEffect))
            return false;

        Checked = true;
        return true;
    }

    public bool DestroyEntity(Layer layer, bool ignoreDestroyMission = false, bool ignoreEffect = false) =>
        DestroyEntity(Entities[layer], HitType.NONE, ignoreDestroyMission, ignoreEffect);

    /// <summary>Destroys the entity even if its CanDestroy is false.</summary>
    public bool DestroyEntityForce(Layer layer, bool ignoreDestroyMission = false, bool ignoreEffect = false) =>
        Entities[layer] is { } entity && Destroy(entity, HitType.NONE, ignoreDestroyMission, ignoreEffect);

    public void DestroyAllEntitiesForce()
    {
        foreach (var entity in Entities.ToArray()) DestroyEntityForce(entity.Layer);
    }

    /// <summary>
    /// Called by the editor when an entity was placed or removed. Adds a normal piece if the tile needs one, or removes the piece if the tile
    /// can't have one.
    /// </summary>
    /// <param name="removedLayer">Layer that is now free. A new piece is added only if this is the layer of pieces.</param>
    public void ValidatePiece(Layer removedLayer)
    {
        if (IsExcludePiece())
        {
            DestroyEntityForce(Layer.PIECE);
            return;
        }

        if (removedLayer != Layer.PIECE || !Visible || HasEntity(EntityIndex.MOVABLE_CAPTURE_LOCK)) return;
        if (_board.CreateEntity(EntityIndex.NORMAL_PIECE) is not { } piece) return;

        if (piece is IColor colored) colored.Color = ColorIndex.RANDOM;
        SetEntity(piece);
    }

    /// <summary>Removes and returns the entities that take part in a swap.</summary>
    public List<Entity> DetachCanSwapEntities() => Detach(EntityRules.CanMove, EntityRules.PreventSwap);

    public List<Entity> DetachCanMoveEntities() => Detach(EntityRules.CanMove);

    public List<Entity> DetachCanMoveOnConveyorEntities() => Detach(EntityRules.CanMoveOnConveyor);

    public List<Entity> DetachShuffleEntities() => Detach(EntityRules.CanShuffle, anyState: true);

    /// <summary>Whether entities from the other tile find their layers free here after the movable ones have left. By default, checks for a swap.</summary>
    internal bool HasRoomFor(Tile other, EntityRules permission = EntityRules.CanMove, EntityRules ban = EntityRules.PreventSwap)
    {
        foreach (var entering in other.Entities)
        {
            if (Leaves(entering) && Entities[entering.Layer] is { } occupant && !Leaves(occupant)) return false;
        }

        return true;

        bool Leaves(Entity entity) => entity.MatchState == MatchState.READY && (entity.Rules & (permission | ban)) == permission;
    }

    /// <summary>A swap would move only the piece. This is the usual case.</summary>
    internal bool MovesOnlyPiece()
    {
        if (Piece is not { MatchState: MatchState.READY }) return false;
        foreach (var entity in Entities)
        {
            var moves = (entity.Rules & (EntityRules.CanMove | EntityRules.PreventSwap)) == EntityRules.CanMove;
            if (moves != (entity.Layer == Layer.PIECE)) return false;
        }

        return true;
    }

    internal static void ExchangePieces(Tile first, Tile second)
    {
        var (toSecond, toFirst) = (first.Piece!, second.Piece!);
        first.Entities.Replace(toSecond, toFirst);
        second.Entities.Replace(toFirst, toSecond);
        toFirst.OnSwapped(first);
        toSecond.OnSwapped(second);
    }

    /// <summary>Temporarily removes the entities that can be hidden.</summary>
    public void Hide()
    {
        foreach (var entity in Entities.ToArray())
        {
            if (!entity.CanBeHidden()) continue;

            RemoveEntity(entity);
            (_hidden ??= []).Add(entity);
        }
    }

    public void Restore(IPlayGameController controller)
    {
        if (_hidden is null) return;

        foreach (var entity in _hidden)
        {
            if (HasLayer(entity.Layer)) continue; // not restored, because a large entity now covers the tile

            Put(entity);
            entity.OnRestore(controller, this);
        }

        _hidden = null;
        Checked = true;
    }

    public void ResetMatchStates()
    {
        foreach (var entity in Entities) entity.SetMatchState(MatchState.READY);
    }

    /// <summary>Protects the tile from further hits by this ability in the current turn.</summary>
    public void AddResistanceFromAbility(Ability? hitAbility)
    {
        if (hitAbility is not null) (_resistance ??= []).Add(hitAbility);
    }

    public void RemoveResistanceFromAbility(Ability? hitAbility)
    {
        if (hitAbility is not null) _resistance?.Remove(hitAbility);
    }

    public void ClearAbilityResistance() => _resistance?.Clear();

    /// <summary>Adds an entity. Its layer must be free.</summary>
    internal void Put(Entity entity)
    {
        Entities.Add(entity);
        var rules = entity.Rules;
        _tally.SeenRules |= rules;
        _tally.Changes++;
        if ((rules & EntityRules.AffectsFalling) != 0) _board.InvalidateFlow();
    }

    private bool Destroy(Entity entity, HitType hitType, bool ignoreMission, bool ignoreEffect)
    {
        if (!RemoveEntity(entity) || entity.MatchState == MatchState.DESTROYED) return false;

        entity.SetMatchState(MatchState.DESTROYED);
        _board.SendDestroyEntity(this, entity, ignoreMission, ignoreEffect, hitType).Forget();
        return true;
    }

    private List<Entity> Detach(EntityRules permission, EntityRules ban = EntityRules.None, bool anyState = false)
    {
        List<Entity> detached = [];
        foreach (var entity in Entities.ToArray())
        {
            if ((entity.Rules & (permission | ban)) != permission) continue;
            if (!anyState && entity.MatchState != MatchState.READY) continue;

            RemoveEntity(entity);
            detached.Add(entity);
        }

        return detached;
    }
}
