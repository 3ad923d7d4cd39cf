namespace Custom;

/// <summary>Piece that flies to its goal when it is collected.</summary>
public interface ICollected
{
    bool MissionAchieved { get; }
}
