namespace Custom;

/// <summary>A fruit, this game's normal piece.</summary>
public sealed class CustomNormalPiece(ColorIndex color) : NormalPiece(color), ICollected
{
    public bool MissionAchieved { get; private set; }

    public override void OnAchieveMission(Mission mission) => MissionAchieved = true;

    /// <summary>Compares pieces without their color, because creators and spawn settings treat all fruits alike.</summary>
    public override int CompareTo(Entity? other) => other is NormalPiece piece ? DisplayType - piece.DisplayType : -1;
}
