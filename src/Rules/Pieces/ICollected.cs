namespace Custom;

/// <summary>A piece that flies to the goal for which it counts, and so doesn't burst.</summary>
public interface ICollected
{
    bool MissionAchieved { get; }
}
