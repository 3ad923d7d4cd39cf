namespace Dovudaz;

/// <summary>Position of a tile in a conveyor, a road or a roll-up.</summary>
public enum PathType
{
    NONE = -1,
    BEGIN = 0,
    MIDDLE = 1,
    END = 2,
    SINGLE = 3,
}
