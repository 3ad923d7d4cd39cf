namespace Dovudaz.View;

// Goals and the pieces that fly to them. Score, moves and combos are left to derived views.
public partial class PlayGameView
{
    private readonly Dictionary<Mission, MissionView> _missionViews = [];
    private readonly List<EntityView> _flying = [];

    /// <summary>Scale of pieces when they reach their goals, relative to their size on the board.</summary>
    public virtual float ScaleAtGoals => 1;

    /// <summary>Parent of the goal views. Null if goals aren't shown.</summary>
    public Thing? MissionParent { get; set; }

    protected IReadOnlyDictionary<Mission, MissionView> MissionViews => _missionViews;

    public virtual void OnCreateMission(Mission mission)
    {
        if (MissionParent is not { } parent) return;
        var view = ViewFactory.CreateMissionView(Controller, mission, parent);
        _missionViews.Add(mission, view);
        view.DrawGoal(mission.GetRemainCount(Controller));
    }

    public void OnChangeMission(Mission mission, Tile? tile, Entity? entity) =>
        _missionViews.GetValueOrDefault(mission)?.Count(mission.GetRemainCount(Controller));

    /// <summary>Starts the flight to the goal without waiting for it. The goal's count changes when the piece arrives.</summary>
    public virtual void OnAchieveMission(Mission mission, Tile? tile, Entity? entity)
    {
        if (!_missionViews.TryGetValue(mission, out var view)) return;
        var count = mission.GetRemainCount(Controller);
        if (count == 0)
        {
            foreach (var achieved in GetEntityViews(mission.MissionEntity.Index).ToArray()) achieved.OnMissionCompleted().Forget();
        }

        if (tile is null || entity is null) view.Count(count);
        else view.CountAfter(AnimateAchievedMission(mission, view, tile, entity), count).Forget();
    }

    public virtual void OnChangeScore(int score, int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity) { }

    public virtual void OnCombo(int combo) { }

    public virtual Task OnShowCombo(int combo) => Task.CompletedTask;

    public virtual void OnChangeAllowedMove(int newAllowedMove) { }

    public virtual void OnGameEnd(bool isWin, int score, bool isForced) { }

    /// <summary>Makes a copy of the goal's picture fly from the tile to the goal.</summary>
    protected virtual async Task AnimateAchievedMission(Mission mission, MissionView missionView, Tile tile, Entity removedEntity)
    {
        var view = CreateFlyingView(Specify(mission.CreateMissionEntity(Controller), removedEntity), GetTilePosition(tile), DrawMode.MISSION);
        view.Goal = () => missionView.Goal;
        try
        {
            await view.OnAchieveMission(this, missionView.Goal, tile, removedEntity);
        }
        finally
        {
            EndFlight(view);
        }
    }

    // A goal can stand for any color or type. The flying piece gets those of the removed one.
    private static Entity Specify(Entity goal, Entity removed)
    {
        if (goal.Index != removed.Index) return goal;
        goal.DisplayType = removed.DisplayType;
        if (goal is IColor { Color.IsReal: false } colored) colored.Color = removed.GetColor();
        return goal;
    }

    /// <summary>Creates a view above the board that belongs to no tile. It is removed at the end of the level at the latest.</summary>
    public EntityView CreateFlyingView(Entity entity, Vector2 position, DrawMode mode = DrawMode.GAME)
    {
        var view = ViewFactory.CreateEntityView(CameraOffset, null, entity, mode);
        view.ResetRenderers("MissionEffect", default);
        view.Thing.Position = position;
        _flying.Add(view);
        return view;
    }

    public void EndFlight(EntityView view)
    {
        if (_flying.Remove(view)) view.DestroySelf();
    }

    private void EndFlights()
    {
        while (_flying is [.., var last]) EndFlight(last);
    }

    private void ClearMissions()
    {
        foreach (var view in _missionViews.Values) view.DestroySelf();
        _missionViews.Clear();
    }
}
