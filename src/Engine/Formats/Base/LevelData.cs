namespace Dovudaz.BaseSerializer;

/// <summary>A level as stored in files. It can be loaded into several boards, which get their own copies.</summary>
public sealed class LevelData
{
    public int Width { get; set; }

    public int Height { get; set; }

    /// <summary>Row by row, bottom row first. If the list is too short, the rest of the board has no tiles.</summary>
    public List<TileData?>? Tiles { get; set; }

    public int AllowedMove { get; set; }

    /// <summary>Null entries are unused mission slots.</summary>
    public List<Mission?>? Missions { get; set; }

    /// <summary>Settings that are not in the list keep the game's defaults.</summary>
    public List<GlobalSetting?>? GlobalSettings { get; set; }

    public string? Author { get; set; }

    /// <summary>The level designer's notes.</summary>
    public string? Description { get; set; }

    public override string ToString() => $"(LevelData: {Width}, {Height}, moves: {AllowedMove})";
}

public sealed class TileData
{
    public bool Visible { get; set; }

    public bool CanPassThroughPiece { get; set; }

    public List<Direction>? DropDirections { get; set; }

    /// <summary>Used by files without <see cref="DropDirections"/>.</summary>
    public Direction DropDirection { get; set; }

    public List<Entity?>? Entities { get; set; }

    /// <summary>Directions in which pieces leave the tile, from whichever of the two properties the file has set.</summary>
    public List<Direction> GetDropDirections() =>
        (DropDirections is null or [] ? [DropDirection] : DropDirections).FindAll(direction => direction != Direction.NONE);
}
