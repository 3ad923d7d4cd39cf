namespace Dovudaz;

/// <summary>Direction in which a line piece clears tiles.</summary>
public enum LineDirection
{
    ALL = -2,

    /// <summary>Horizontal or vertical, chosen at random when the piece is created.</summary>
    RANDOM = -1,
    HORIZONTAL = 0,
    VERTICAL = 1,
    END = 2,
}

[Flags]
public enum FlagLineDirection
{
    RANDOM = 0,
    HORIZONTAL = 1,
    VERTICAL = 2,
    DIAGONAL_INCREASE = 4,
    DIAGONAL_DECREASE = 8,
    ALL = 15,
}
