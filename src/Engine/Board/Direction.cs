namespace Dovudaz;

/// <summary>The eight neighbours of a tile, clockwise from below. y grows upward.</summary>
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
