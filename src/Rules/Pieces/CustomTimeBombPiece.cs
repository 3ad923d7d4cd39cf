namespace Custom;

public sealed class CustomTimeBombPiece(ColorIndex color, int timeCount) : TimeBombPiece(color, timeCount), ICollected
{
    public bool MissionAchieved { get; private set; }

    public override void OnAchieveMission(Mission mission) => MissionAchieved = true;
}
