namespace Dovudaz;

// Interfaces shared by many entities, parameters and abilities.

public interface IColor
{
    ColorIndex Color { get; set; }
}

public interface IDurability
{
    int Durability { get; }
}

/// <summary>An object that acts together with all others that have the same group number.</summary>
public interface IGroup
{
    int Group { get; }
}

public interface IDirection
{
    Direction Direction { get; set; }
}

/// <summary>An object that covers a rectangle of tiles. X and Y are the position of the lower left tile.</summary>
public interface IRect
{
    int X { get; set; }
    int Y { get; set; }
    int Width { get; set; }
    int Height { get; set; }
}

/// <summary>One tile of a path, such as a conveyor, a road or a carpet.</summary>
public interface IPath
{
    PathType Type { get; }
    Direction Input { get; }
    Direction Output { get; }
}

public interface IConveyor : IPath
{
    /// <summary>Connects belts: a belt whose end has this number continues where another one begins with it. 0 means no connection.</summary>
    int TargetIndex { get; }
}

/// <summary>An entity that acts before every gravity pass, for example to eat the piece above it.</summary>
public interface IValidateEntity
{
    void Validate(Tile tile, IPlayGameController controller);
}
