namespace Custom;

/// <summary>What covers what on the map, beside the land itself.</summary>
internal static class MapOrder
{
    public const int Landmark = 1;
    public const int Border = 2;
    public const int Levels = 3;
    public const int Character = 4; // it stands behind the button of the next level, and before all others
    public const int NextLevel = 5;
    public const int Bubble = 6;
}
