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

    public int Priority { get; private set; } = priority;

    /// <summary>Only ever raises the group.</summary>
    public void SetPriorityGroup(int value) => PriorityGroup = Math.Max(PriorityGroup, value);

    public void SetPriority(int value) => Priority = value;

    public void AddPriority(int value) => Priority += value;

    /// <summary>Below 0 for the better one, which comes first.</summary>
    public readonly int CompareTo(in TilePriority other) =>
        PriorityGroup == other.PriorityGroup ? other.Priority.CompareTo(Priority) : other.PriorityGroup.CompareTo(PriorityGroup);
}
