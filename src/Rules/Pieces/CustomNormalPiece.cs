namespace Custom;

/// <summary>A fruit.</summary>
public sealed class CustomNormalPiece(ColorIndex color) : NormalPiece(color), ICollected
{
    public bool MissionAchieved { get; private set; }

    public override void OnAchieveMission(Mission mission) => MissionAchieved = true;

    /// <summary>To creators and spawn settings all fruits are the same.</summary>
    public override int CompareTo(Entity? other) => other is NormalPiece piece ? DisplayType - piece.DisplayType : -1;
}
