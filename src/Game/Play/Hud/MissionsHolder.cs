namespace Custom;

/// <summary>The goals of a level, side by side. Four are as wide as three.</summary>
public sealed class MissionsHolder : Part
{
    private const float Gap = 4;
    private const float MostFullSized = 3.1f;

    private readonly float _size;

    /// <param name="x">From the middle of whatever it hangs on.</param>
    /// <param name="size">Beside that on the panel above the board.</param>
    public MissionsHolder(float x, float y, float size = 1) : base("Goals", new Box(360, 90, x, y), new Row(Gap)) => _size = size;

    /// <summary>Shows the goals of a level as they stand.</summary>
    /// <param name="session">The level.</param>
    /// <param name="areMet">It is won, whatever has become of its board.</param>
    public void UpdateMissions(IPlayGameController session, bool areMet = false)
    {
        Clear();
        foreach (var mission in session.Missions)
            if (mission is not null) ViewFactory.CreateMissionView(session, mission, AddPlace()).DrawGoal(areMet ? 0 : mission.GetRemainCount(session));
    }

    /// <summary>A place for the view of one more goal.</summary>
    public Thing AddPlace()
    {
        var place = new Thing("View");
        Thing.Add(new Thing("Goal", new Box(112, 80), new Image("panel_inner") { TakesTouches = false }) { place });
        Thing.Scale = new(_size * Math.Min(1, MostFullSized / Thing.Children.Count));
        return place;
    }

    public void Clear()
    {
        foreach (var view in Thing.FindAllBelow<MissionView>()) view.DestroySelf();
        Thing.Clear();
    }
}
