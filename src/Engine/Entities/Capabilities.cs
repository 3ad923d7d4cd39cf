namespace Dovudaz;

// What entities, parameters and abilities of many kinds have in common.

public interface IColor
{
    ColorIndex Color { get; set; }
}

/// <summary>Takes several hits.</summary>
public interface IDurability
{
    int Durability { get; }
}

/// <summary>Acts together with all of its number.</summary>
public interface IGroup
{
    int Group { get; }
}

public interface IDirection
{
    Direction Direction { get; set; }
}

/// <summary>Covers a rectangle of tiles; X and Y are its lower left one.</summary>
public interface IRect
{
    int X { get; set; }
    int Y { get; set; }
    int Width { get; set; }
    int Height { get; set; }
}

/// <summary>One tile of a path.</summary>
public interface IPath
{
    PathType Type { get; }
    Direction Input { get; }
    Direction Output { get; }
}

public interface IConveyor : IPath
{
    /// <summary>Belts that end with a number go on where one begins with it; 0 means none.</summary>
    int TargetIndex { get; }
}

/// <summary>Looks at its tile again before every gravity pass.</summary>
public interface IValidateEntity
{
    void Validate(Tile tile, IPlayGameController controller);
}
