namespace Custom;

/// <summary>
/// Positions and angles of pictures that depend on the entity's state. Paths are drawn from left to right, bends from the
/// left to the bottom.
/// </summary>
public static class Placements
{
    public const int MaxMushrooms = 5;

    private const float Portal = 53; // distance of a portal's picture from the center of its tile
    private const float Exit = 42.8f;
    private const float BeltGate = 42;

    private static readonly Vector2 HalfTile = new(38, 42);
    private static readonly Vector2 TallKey = new(1.12f, 1); // scale of a piano key in vertical mats, because tiles are taller than wide

    private static readonly Dictionary<(Direction Input, Direction Output), Placement> Bends = new()
    {
        [(Direction.LEFT, Direction.DOWN)] = Bend(1, 1, 0),
        [(Direction.LEFT, Direction.UP)] = Bend(1, -1, 0),
        [(Direction.DOWN, Direction.LEFT)] = Bend(-1, 1, -90),
        [(Direction.DOWN, Direction.RIGHT)] = Bend(1, 1, 90),
        [(Direction.RIGHT, Direction.DOWN)] = Bend(-1, 1, 0),
        [(Direction.RIGHT, Direction.UP)] = Bend(-1, -1, 0),
        [(Direction.UP, Direction.LEFT)] = Bend(-1, -1, 90),
        [(Direction.UP, Direction.RIGHT)] = Bend(1, -1, -90),
    };

    public static Placement Along(Entity entity) =>
        entity is not IPath path ? new(0)
        : Bends.GetValueOrDefault((path.Input, path.Output), new(path.Output.IsStraight() ? AngleTo(path.Output) : AngleTo(path.Input) + 180));

    /// <summary>Position of a conveyor's arrow: on the edge to the next tile. Invisible at the end of the conveyor.</summary>
    public static Placement OfBeltArrow(Entity entity) =>
        entity is IPath { Output: var output } && output.IsStraight() ? new(HalfTile * StepTo(output), AngleTo(output), Vector2.One) : default;

    /// <summary>Position of the gate where fruits enter or leave a conveyor. The gate is narrow, so that it hides little of the fruits behind it.</summary>
    public static Placement OfBeltGate(Entity entity) =>
        entity is IConveyor belt ? Aside(LookPlaceholders.FreeSideOf(belt), BeltGate, 0) with { Scale = new(0.6f, 0.8f) } : new(0);

    /// <summary>Placement of a road. Bends are scaled down, because their picture is larger than that of straight roads.</summary>
    public static Placement OfRoad(Entity entity) =>
        Along(entity) is var placement && LookPlaceholders.IsBend(entity) ? placement with { Scale = placement.Scale * new Vector2(0.76f, 0.84f) } : placement;

    /// <summary>Turns the pictures at both ends of a track towards the rest of it. When the track gets shorter, a former bend can become an end.</summary>
    public static Placement OfTrack(Entity entity) => entity switch
    {
        IPath { Type: PathType.BEGIN } start => new(AngleTo(start.Output)),
        IPath { Type: PathType.END } end => new(AngleTo(end.Input)),
        _ => Along(entity),
    };

    /// <summary>Placement of a piano mat's tile, which keeps the keys in the same order in every direction.</summary>
    public static Placement OfMat(Entity entity) => entity is not IPath path ? new(0) : path.Output switch
    {
        Direction.LEFT => Bend(1, -1, 180),
        Direction.UP => new(new(0, -5), 90, TallKey),
        Direction.DOWN => new(new(0, 5), -90, TallKey),
        _ => new(0),
    };

    public static Placement OfPortal(Entity entity) => entity is Portal portal ? Aside(portal.Direction, Portal, 0) : new(0);

    /// <summary>Position of an exit: on the side where pieces leave the board. Its picture is drawn for the lower side, and rotated for the others.</summary>
    public static Placement OfExit(Entity entity) => entity is TreasureGoal goal ? Aside(goal.Direction, Exit, 90) : new(0);

    /// <summary>Position of a mouse hole: on the side where climbers come in, opposite the tip of its arrow.</summary>
    public static Placement OfEntry(Entity entity) =>
        entity is ClimberChanger { Direction: var direction } ? new(-44 * direction.Offset().X, -48 * direction.Offset().Y) : new(0);

    /// <summary>Position of a mushroom on its stump. The more mushrooms there are, the closer they stand.</summary>
    public static Placement OfMushroom(Entity stump, int index) => (index, LookPlaceholders.ColorsOf(stump).Count) switch
    {
        (0, _) => new(-22, 18),
        (1, _) => new(30, 18),
        (2, 4) => new(-22, -36),
        (3, 4) => new(30, -36),
        (2, > 4) => new(-35, -36),
        (3, > 4) => new(41, -36),
        (4, _) => new(3, -38),
        _ => new(4, -36),
    };

    /// <summary>The surface of the jam rises with every fruit. It is invisible in an empty jar.</summary>
    public static Placement OfJam(Entity jar) =>
        jar is FillColorPiece { Durability: var room, DURABILITY_MAX: var all } && room < all ? new(0, -11 * room) : default;

    /// <summary>The lid leans on the jar until the jar is full.</summary>
    public static Placement OfLid(Entity jar) => jar is FillColorPiece { Durability: < 1 } ? new(0) : new(-5, 8, 14);

    /// <summary>Offset to the next tile in this direction, in tiles.</summary>
    public static Vector2 StepTo(Direction direction) => new(direction.Offset().X, direction.Offset().Y);

    public static float AngleTo(Direction direction) => direction switch
    {
        Direction.UP => 90,
        Direction.LEFT => 180,
        Direction.DOWN => 270,
        _ => 0,
    };

    private static Placement Aside(Direction side, float distance, float turn) =>
        side.IsStraight() ? new(distance * StepTo(side), AngleTo(side) + turn, Vector2.One) : new(0);

    private static Placement Bend(float mirrorX, float mirrorY, float angle) => new(Vector2.Zero, angle, new(mirrorX, mirrorY));
}
