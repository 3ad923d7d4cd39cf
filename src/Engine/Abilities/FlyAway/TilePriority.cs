namespace Dovudaz;

/// <summary>Priority of a tile as a fly-away target. The group is compared first, then the priority within the group.</summary>
public struct TilePriority(Tile tile, int priority)
{
    public const int Useless = 0;
    public const int Useful = 1;
    public const int Goal = 2;
    public const int Threat = 3;

    public Tile Tile { get; } = tile;

    public int PriorityGroup { get; private set; } = Useless;

    public int Priority { get; private set; } = priority;

    /// <summary>Raises the priority group. A lower value is ignored.</summary>
    public void SetPriorityGroup(int value) => PriorityGroup = Math.Max(PriorityGroup, value);

    public void SetPriority(int value) => Priority = value;

    public void AddPriority(int value) => Priority += value;

    /// <summary>Sorts the better tile first.</summary>
    public readonly int CompareTo(in TilePriority other) =>
        PriorityGroup == other.PriorityGroup ? other.Priority.CompareTo(Priority) : other.PriorityGroup.CompareTo(PriorityGroup);
}
