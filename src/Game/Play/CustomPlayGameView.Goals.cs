namespace Custom;

// Goals on the panel, and the collected pieces that fly to them.
public sealed partial class CustomPlayGameView
{
    private const double SecondsBetweenEffects = 0.5; // minimum interval between two effects when many pieces arrive at the goals

    private int _flights;
    private double _lastEffect;

    // Size of pieces when they arrive at a goal. On an enlarged board they are larger than the goals, and shrink on their way.
    public override float ScaleAtGoals => Math.Min(1, Layout.Top.Scale / (Thing.Scale.X * Picture.PerWorldUnit));

    public override void OnCreateMission(Mission mission)
    {
        MissionParent = hud.Goals.AddPlace();
        base.OnCreateMission(mission);
    }

    /// <summary>Completes when no more pieces are flying to goals, but not before the next frame. Canceled when the level is closed.</summary>
    public Task WaitForMissionsToFinishMoving() => Wait.Until(() => _flights == 0, Controller.CancellationToken);

    protected override async Task AnimateAchievedMission(Mission mission, MissionView missionView, Tile tile, Entity removedEntity)
    {
        var isLast = mission.GetRemainCount(Controller) == 0;
        _flights++;
        try
        {
            await base.AnimateAchievedMission(mission, missionView, tile, removedEntity);
        }
        finally
        {
            _flights--;
        }

        if (!MissionViews.ContainsKey(mission)) return; // the level was closed during the flight
        ShowMissionGet(missionView.Goal);
        if (isLast) World.Sounds.Play("mission_complete");
    }

    protected override async Task MoveCamera(BoardArea boardArea, bool withAnimation)
    {
        await WaitForMissionsToFinishMoving();
        PlaceBoard(); // the next section of the board may have a different size
        Scrolling?.Invoke();
        await base.MoveCamera(boardArea, withAnimation);
    }

    private void ShowMissionGet(Vector2 goal)
    {
        if (Clock.Now - _lastEffect < SecondsBetweenEffects) return;
        _lastEffect = Clock.Now;
        World.Sounds.Play("mission_get");
        var effect = EffectHandler.CreateEffect("MissionGet", CameraOffset, CameraOffset.FromWorld(goal));
        if (effect?.Thing.Find<SortGroup>() is { } group) group.SortingLayer = "MissionEffect";
    }
}
