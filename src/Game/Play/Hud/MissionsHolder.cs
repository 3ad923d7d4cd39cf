namespace Custom;

/// <summary>The goals of a level, side by side. Four or more are shown smaller, to fit the same width.</summary>
public sealed class MissionsHolder : Part
{
    private const float Gap = 4;
    private const float MaxFullSized = 3.1f;

    private readonly float _size;

    /// <param name="x">Distance from the center of the parent.</param>
    /// <param name="size">Scale; 1 is the size on the panel above the board.</param>
    public MissionsHolder(float x, float y, float size = 1) : base("Goals", new Box(360, 90, x, y), new Row(Gap)) => _size = size;

    /// <summary>Shows the goals of a level with their remaining counts.</summary>
    /// <param name="areMet">Shows all goals as completed, because the level is won.</param>
    public void UpdateMissions(IPlayGameController session, bool areMet = false)
    {
        Clear();
        foreach (var mission in session.Missions)
            if (mission is not null) ViewFactory.CreateMissionView(session, mission, AddPlace()).DrawGoal(areMet ? 0 : mission.GetRemainCount(session));
    }

    /// <summary>Adds a field for one more goal, and returns the parent for its view.</summary>
    public Thing AddPlace()
    {
        var place = new Thing("View");
        Thing.Add(new Thing("Goal", new Box(112, 80), new Image("panel_inner") { TakesTouches = false }) { place });
        Thing.Scale = new(_size * Math.Min(1, MaxFullSized / Thing.Children.Count));
        return place;
    }

    public void Clear()
    {
        foreach (var view in Thing.FindAllBelow<MissionView>()) view.DestroySelf();
        Thing.Clear();
    }
}
