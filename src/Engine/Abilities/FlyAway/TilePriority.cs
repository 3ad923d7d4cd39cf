namespace Dovudaz;

/// <summary>How much a tile is worth to a fly-away: its group decides, within a group its priority.</summary>
public struct TilePriority(Tile tile, int priority)
{
    public const int Nothing = 0;
    public const int Something = 1;
    public const int Goal = 2;
    public const int Threat = 3;

    public Tile Tile { get; } = tile;

    public int PriorityGroup { get; private set; } = Nothing;

    public int Priority { get; set; } = priority;

    /// <summary>Only ever raises it.</summary>
    public void SetPriorityGroup(int value) => PriorityGroup = Math.Max(PriorityGroup, value);

    public readonly bool IsAbove(TilePriority other) =>
        PriorityGroup == other.PriorityGroup ? Priority > other.Priority : PriorityGroup > other.PriorityGroup;
}
