namespace Dovudaz;

/// <summary>The eight neighbors of a tile, clockwise, starting below. y grows upward.</summary>
public enum Direction
{
    NONE = int.MinValue,
    DOWN = 0,
    DOWN_LEFT = 1,
    LEFT = 2,
    UP_LEFT = 3,
    UP = 4,
    UP_RIGHT = 5,
    RIGHT = 6,
    DOWN_RIGHT = 7,
    LENGTH = 8,
}
