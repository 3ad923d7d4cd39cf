namespace Custom;

// Goals on the panel, and what flies to them.
public sealed partial class CustomPlayGameView
{
    private const double LeastBetweenStars = 0.5; // seconds: many fruits may land together

    private int _flights;
    private double _lastStars;

    public override float SizeOfGoals => Math.Min(1, Layout.Top.Scale / (Thing.Scale.X * Picture.PerWorldUnit)); // a large board is larger than they are

    public override void OnCreateMission(Mission mission)
    {
        MissionParent = hud.Goals.AddPlace();
        base.OnCreateMission(mission);
    }

    /// <summary>Ends when nothing is on its way to a goal any more, one frame from now at the earliest, or with the level.</summary>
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

        if (!MissionViews.ContainsKey(mission)) return; // the level was left meanwhile
        ShowMissionGet(missionView.Goal);
        if (isLast) World.Sounds.Play("mission_complete");
    }

    protected override async Task MoveCamera(BoardArea boardArea, bool withAnimation)
    {
        await WaitForMissionsToFinishMoving();
        PlaceBoard(); // this part may be larger or smaller than the last one
        Scrolls?.Invoke();
        await base.MoveCamera(boardArea, withAnimation);
    }

    private void ShowMissionGet(Vector2 goal)
    {
        if (Clock.Now - _lastStars < LeastBetweenStars) return;
        _lastStars = Clock.Now;
        World.Sounds.Play("mission_get");
        var effect = EffectHandler.CreateEffect("MissionGet", CameraOffset, CameraOffset.FromWorld(goal));
        if (effect?.Thing.Find<SortGroup>() is { } group) group.SortingLayer = "MissionEffect";
    }
}
