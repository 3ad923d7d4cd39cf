namespace Dovudaz;

// Events on the board: updates score and goals, notifies states and observers, and updates the view.
public partial class PlayGameController
{
    private static readonly List<Mission?> NoMissions = [];

    private List<(Entity Entity, object? Cause)> _hits = []; // hits in this frame, and what caused them

    public int Score { get; private set; }

    private List<Mission?> SectionMissions => CurrentCameraDetailParameter?.Missions ?? NoMissions;

    public void AddScore(int addedScore) => AddScoreWithList(addedScore, null, null);

    public void AddScoreWithTile(int addedScore, Tile tile, Entity? entity) =>
        AddScoreWithList(addedScore, _view is null ? null : [tile], entity);

    public void AddMatchScore(MatchInteraction match, int combo, int destroyedScore)
    {
        var count = match.MatchedTiles.Count + 1;
        AddScoreWithList(destroyedScore + CalculateMatchScore(count, combo),
            _view is null ? null : [.. match.MatchedTiles, match.SelectedTile], match.SelectedPiece);
        _view?.OnCombo(combo);
    }

    /// <summary>Extra score for a match, in addition to the score of its pieces.</summary>
    public virtual int CalculateMatchScore(int matchedCount, int combo) => 0;

    public void DecreaseAllowedMove(bool increaseUsedMove)
    {
        if (CancellationToken.IsCancellationRequested) return; // the session was destroyed while the pieces were still moving

        SetAllowedMove(AllowedMove - 1);
        if (increaseUsedMove) UsedMove++;
        foreach (var observer in SubjectManager.GetSubject<IAllowedMoveEvent>()) observer.OnDecreaseAllowedMove(AllowedMove);
    }

    public void HandleMissionResult(Tile? tile, Entity? entity, MissionResult missionResult, Mission mission)
    {
        if (missionResult == MissionResult.CHANGED) _view?.OnChangeMission(mission, tile, entity);
        if (missionResult != MissionResult.ACHIEVED) return;

        _hasScored = true;
        entity?.OnAchieveMission(mission);
        _view?.OnAchieveMission(mission, tile, entity);
    }

    public override Entity? CreateEntity(EntityIndex index)
    {
        foreach (var observer in SubjectManager.GetSubject<IPlayGameCreateEntityEvent>()) observer.OnCreateEntity(this, index);
        return base.CreateEntity(index);
    }

    public override void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission)
    {
        if (!isLoading) createdEntity.OnCreateInGame(this, tile);
        if (!ignoreMission)
        {
            AddScoreWithTile(createdEntity.CreateScore, tile, createdEntity);
            foreach (var mission in Missions)
            {
                if (mission is not null)
                    HandleMissionResult(tile, createdEntity, mission.OnCreateEntity(tile, createdEntity), mission);
            }

            foreach (var mission in SectionMissions) mission?.OnCreateEntity(tile, createdEntity);
        }

        foreach (var state in _states) state.OnCreateEntity(createdEntity);
        _view?.OnCreateEntity(tile, createdEntity);
    }

    public void SendHitEntity(Tile tile, Entity entity, HitType hitType)
    {
        AddScoreWithTile(entity.HitScore, tile, entity);
        foreach (var mission in Missions)
        {
            if (mission is not null) HandleMissionResult(tile, entity, mission.OnHitEntity(tile, entity), mission);
        }

        foreach (var mission in SectionMissions) mission?.OnHitEntity(tile, entity);
        foreach (var state in _states) state.OnHitEntity(entity);
    }

    /// <summary>Notifies the whole board of a destroyed entity. Completes when its animation has ended; until then no piece falls into the tile.</summary>
    public override async Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect,
        HitType hitType)
    {
        NotifyTiles(tile, destroyedEntity);
        if (!ignoreMission) CountDestruction(tile, destroyedEntity);
        foreach (var state in _states) state.OnDestroyEntity(tile, destroyedEntity);
        if (destroyedEntity.ComingFlyAwayCount > 0)
        {
            foreach (var attack in destroyedEntity.ComingFlyAways.ToArray()) attack.OnDestroyEntity(this);
        }

        if (_view is null) return;

        tile.LockDrop();
        await _view.OnDestroyEntity(tile, destroyedEntity, ignoreEffect);
        tile.UnlockDrop();
    }

    public void OnHit(Tile tile, Entity entity, HitType hitType, Ability? hitAbility)
    {
        foreach (var observer in SubjectManager.GetSubject<IPlayGameHitEvent>())
            observer.OnHit(this, tile, entity, hitType, hitAbility);
    }

    public void OnSplashHit(Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity, Ability? hitAbility)
    {
        foreach (var observer in SubjectManager.GetSubject<IPlayGameSplashHitEvent>())
            observer.OnSplashHit(this, tile, caller, hitType, hitEntity, entity, hitAbility);
    }

    public void OnShuffle()
    {
        foreach (var observer in SubjectManager.GetSubject<IPlayGameShuffleEvent>()) observer.OnShuffle();
    }

    public void OnCascade(int count)
    {
        foreach (var observer in SubjectManager.GetSubject<IPlayGameCascadeEvent>()) observer.OnCascade(count);
    }

    public List<Entity> MoveEntities(Tile toTile, List<Entity> moveEntities)
    {
        var moved = toTile.DetachCanMoveEntities();
        foreach (var entity in moveEntities) toTile.Receive(entity);
        return moved;
    }

    public async Task OnMoveEntitiesAsync(Tile fromTile, Tile toTile, List<Entity> moveEntities)
    {
        foreach (var entity in moveEntities) entity.OnMoved(this, fromTile, toTile);
        toTile.LockDrop();
        if (_view is not null) await _view.OnMoveEntities(fromTile, toTile, moveEntities);
        toTile.UnlockDrop();
    }

    public override void OnUpdateTile(Tile tile) => _view?.OnUpdateTile(tile);

    public override void OnChangeEntity(Tile tile, Entity entity) => _view?.OnUpdateEntity(tile, entity);

    public override void OnAddEntity(Tile origin, Tile extra, Entity entity) => _view?.OnAddEntity(origin, extra, entity);

    protected override void OnCreateTile(Tile tile) => _view?.OnCreateTile(tile);

    protected override void OnCreateMission(Mission mission) => _view?.OnCreateMission(mission);

    protected override void OnChangeAllowedMove(int newAllowedMove) => _view?.OnChangeAllowedMove(newAllowedMove);

    void IPlayGameController.OpenToHit(Entity entity, object? cause)
    {
        if (entity.MatchState == MatchState.HIT && WasHit(entity) && !_hits.Contains((entity, cause))) entity.SetMatchState(MatchState.READY);
    }

    void IPlayGameController.CloseToHit(Entity entity, object? cause, HitResult result)
    {
        if (result.Changed || (WasHit(entity) && entity.MatchState == MatchState.READY)) entity.SetMatchState(MatchState.HIT);
        if (result.Destroyed) ForgetHits(entity); // otherwise the destroyed entity would be READY again in the next frame
        else if (result.Changed) _hits.Add((entity, cause));
    }

    private void ForgetHits(Entity entity)
    {
        for (var i = _hits.Count - 1; i >= 0; i--)
            if (_hits[i].Entity == entity) _hits.RemoveAt(i);
    }

    private bool WasHit(Entity entity)
    {
        foreach (var hit in _hits)
            if (hit.Entity == entity) return true;
        return false;
    }

    private void ClearHits()
    {
        foreach (var (entity, _) in _hits)
        {
            if (entity.MatchState == MatchState.HIT) entity.SetMatchState(MatchState.READY);
        }

        _hits.Clear();
    }

    private void AddScoreWithList(int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity)
    {
        if (addedScore < 1 || CancellationToken.IsCancellationRequested) return; // abilities still hit their tiles when the session is destroyed

        foreach (var mission in Missions)
        {
            if (mission is ReachScoreMission score) HandleMissionResult(null, null, score.OnScore(addedScore), mission);
        }

        Score += addedScore;
        _hasScored = true;
        _view?.OnChangeScore(Score, addedScore, tiles, entity);
    }

    private void CountDestruction(Tile tile, Entity entity)
    {
        AddScoreWithTile(CalculateScoreByHitType(entity), tile, entity);
        foreach (var mission in Missions)
        {
            if (mission is not null) HandleMissionResult(tile, entity, mission.OnDestroyEntity(tile, entity), mission);
        }

        foreach (var mission in SectionMissions) mission?.OnDestroyEntity(tile, entity);
    }

    /// <summary>Returns 0 if the entity has already been scored.</summary>
    private static int CalculateScoreByHitType(Entity destroyedEntity)
    {
        if (destroyedEntity.DidCalculatedScore) return 0;

        destroyedEntity.DidCalculatedScore = true;
        return destroyedEntity.DestroyScore;
    }

    /// <summary>Removes a destroyed entity from all tiles that it covered, then lets other entities react, which may destroy them, too.</summary>
    private void NotifyTiles(Tile destroyedTile, Entity destroyed)
    {
        if (destroyed is IRect)
        {
            foreach (var tile in Tiles) tile.DestroyEntity(destroyed);
        }

        if (!Tally.MayContain(EntityRules.NotifiedOfDestruction)) return;

        foreach (var tile in Tiles)
        {
            if ((tile.Entities.Rules & EntityRules.NotifiedOfDestruction) == 0) continue;

            for (var i = 0; i < tile.Entities.Count;)
            {
                var entity = tile.Entities[i];
                var isDestroyed = (entity.Rules & EntityRules.NotifiedOfDestruction) != 0
                    && entity.OnDestroyEntity(this, tile, destroyedTile, destroyed);
                if (!isDestroyed || !tile.DestroyEntity(entity)) i++;
            }
        }
    }
}
