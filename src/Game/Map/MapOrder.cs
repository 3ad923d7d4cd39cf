namespace Custom;

/// <summary>Drawing order of the parts on the map. The land itself is below them all.</summary>
internal static class MapOrder
{
    public const int Landmark = 1;
    public const int Border = 2;
    public const int Levels = 3;
    public const int Character = 4; // the mascot is behind the button of the next level, and in front of all others
    public const int NextLevel = 5;
    public const int Bubble = 6;
}
