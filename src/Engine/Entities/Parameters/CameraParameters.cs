namespace Dovudaz;

public enum CameraType
{
    STATIC = 0,
    CHASE_MISSION = 1,
}

public enum SearchDirection
{
    DOWN_TO_TOP = 0,
    TOP_TO_DOWN = 1,
    LEFT_TO_RIGHT = 2,
    RIGHT_TO_LEFT = 3,
}

/// <summary>Sections that a tall level shows one after another.</summary>
public sealed class CameraParameter : Parameter
{
    public List<CameraDetailParameter>? CameraDetails { get; set; }

    public override Parameter Clone()
    {
        var clone = (CameraParameter)base.Clone();
        clone.CameraDetails = CameraDetails?.ConvertAll(section => (CameraDetailParameter)section.Clone());
        return clone;
    }
}

/// <summary>One section of a tall level, with the goals that complete it.</summary>
public sealed class CameraDetailParameter : Parameter
{
    public MinMax InitialX { get; set; }

    public MinMax InitialY { get; set; }

    public MinMax X { get; set; }

    public MinMax Y { get; set; }

    public CameraType CameraType { get; set; }

    public SearchDirection SearchDirection { get; set; }

    public int Offset { get; set; }

    public List<Mission?> Missions { get; set; } = [];

    public bool IsInsideCamera(Tile tile) => X.Contains(tile.X) && Y.Contains(tile.Y);

    public bool IsDone(IGameController controller) =>
        Missions.TrueForAll(mission => mission is null || mission.GetRemainCount(controller) <= 0);

    public BoardArea CreateBoardArea() => new(X.Min, X.Max, Y.Min, Y.Max);
}

/// <summary>A range that includes both ends.</summary>
public readonly record struct MinMax(int Min, int Max)
{
    public bool Contains(int value) => value >= Min && value <= Max;

    /// <summary>Clamps both ends to the range from 0 to <paramref name="size"/> - 1.</summary>
    public MinMax Within(int size) => new(Math.Max(0, Math.Min(Min, size - 1)), Math.Max(0, Math.Min(Max, size - 1)));

    /// <summary>Returns the range after the board has changed its size. An end at the edge of the board stays at the edge.</summary>
    /// <param name="oldSize">Previous size of the board.</param>
    /// <param name="size">New size of the board.</param>
    /// <param name="step">Number of lines by which the contents of the board move.</param>
    /// <param name="rim">Number of lines below the upper edge that count as part of the edge.</param>
    public MinMax MoveWith(int oldSize, int size, int step, int rim = 0) =>
        new MinMax(Min <= 0 ? 0 : Min + step, Max + (Max >= oldSize - 1 - rim ? size - oldSize : step)).Within(size);
}
