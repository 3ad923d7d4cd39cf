namespace Custom;

/// <summary>A piece that flies to the goal for which it counts.</summary>
public interface ICollected
{
    bool MissionAchieved { get; }
}
