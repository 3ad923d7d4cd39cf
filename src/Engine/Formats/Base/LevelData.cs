namespace Dovudaz.BaseSerializer;

/// <summary>
/// A level as files hold it. It can be laid on any number of boards; each gets copies of its own.
/// </summary>
public sealed class LevelData
{
    public int Width { get; set; }

    public int Height { get; set; }

    /// <summary>Row by row from below. Missing ones at the end are no tiles.</summary>
    public List<TileData?>? Tiles { get; set; }

    public int AllowedMove { get; set; }

    /// <summary>Slots that the level leaves open are null.</summary>
    public List<Mission?>? Missions { get; set; }

    /// <summary>Those that are missing stay as the game has them.</summary>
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

    /// <summary>The only direction of files without a list.</summary>
    public Direction DropDirection { get; set; }

    public List<Entity?>? Entities { get; set; }

    /// <summary>Where pieces leave the tile, whichever way the file tells it.</summary>
    public List<Direction> GetDropDirections() =>
        (DropDirections is null or [] ? [DropDirection] : DropDirections).FindAll(direction => direction != Direction.NONE);
}
