namespace Custom;

/// <summary>How pictures follow the directions of their entities. Paths are drawn from left to right, bends from the left to the bottom.</summary>
public static class Places
{
    public const int MostMushrooms = 5;

    private const float Portal = 53; // from the middle of the tile
    private const float Exit = 42.8f;
    private const float BeltGate = 42;

    private static readonly Vector2 HalfTile = new(38, 42);
    private static readonly Vector2 TallKey = new(1.12f, 1); // tiles are higher than wide

    private static readonly Dictionary<(Direction Input, Direction Output), Place> Bends = new()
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

    public static Place Along(Entity entity) =>
        entity is not IPath path ? new(0)
        : Bends.GetValueOrDefault((path.Input, path.Output), new(path.Output.IsStraight() ? AngleTo(path.Output) : AngleTo(path.Input) + 180));

    /// <summary>On the edge over which the way leads to the next tile. At its end nothing is seen.</summary>
    public static Place OfWayOut(Entity entity) =>
        entity is IPath { Output: var way } && way.IsStraight() ? new(HalfTile * StepTo(way), AngleTo(way), Vector2.One) : default;

    /// <summary>On the free side of a belt's end, and narrow: there may be fruits beyond it.</summary>
    public static Place OfBeltGate(Entity entity) =>
        entity is IConveyor belt ? Aside(LookWords.FreeSideOf(belt), BeltGate, 0) with { Scale = new(0.6f, 0.8f) } : new(0);

    /// <summary>The bend of a road is drawn larger than the rest.</summary>
    public static Place OfRoad(Entity entity) =>
        Along(entity) is var place && LookWords.IsBend(entity) ? place with { Scale = place.Scale * new Vector2(0.76f, 0.84f) } : place;

    /// <summary>Both ends of a track are open towards the rest of it, also where it begins in what was a bend.</summary>
    public static Place OfTrack(Entity entity) => entity switch
    {
        IPath { Type: PathType.BEGIN } start => new(AngleTo(start.Output)),
        IPath { Type: PathType.END } end => new(AngleTo(end.Input)),
        _ => Along(entity),
    };

    /// <summary>A mat always has its keys in the same order.</summary>
    public static Place OfMat(Entity entity) => entity is not IPath path ? new(0) : path.Output switch
    {
        Direction.LEFT => Bend(1, -1, 180),
        Direction.UP => new(new(0, -5), 90, TallKey),
        Direction.DOWN => new(new(0, 5), -90, TallKey),
        _ => new(0),
    };

    public static Place OfPortal(Entity entity) => entity is Portal portal ? Aside(portal.Direction, Portal, 0) : new(0);

    /// <summary>The picture is drawn for the lower side.</summary>
    public static Place OfExit(Entity entity) => entity is TreasureGoal goal ? Aside(goal.Direction, Exit, 90) : new(0);

    /// <summary>Climbers come in at the side from which the arrow points.</summary>
    public static Place OfEntry(Entity entity) => entity is ClimberChanger { Direction: var way } ? new(-44 * way.Offset().X, -48 * way.Offset().Y) : new(0);

    /// <summary>The more there are on the stump, the closer they stand.</summary>
    public static Place OfMushroom(Entity stump, int place) => (place, LookWords.ColorsOf(stump).Count) switch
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

    /// <summary>The surface rises with every fruit; without jam there is none.</summary>
    public static Place OfJam(Entity jar) =>
        jar is FillColorPiece { Durability: var room, DURABILITY_MAX: var all } && room < all ? new(0, -11 * room) : default;

    /// <summary>The lid leans on the jar until that is full.</summary>
    public static Place OfLid(Entity jar) => jar is FillColorPiece { Durability: < 1 } ? new(0) : new(-5, 8, 14);

    /// <summary>The next tile that way, counted in tiles.</summary>
    public static Vector2 StepTo(Direction direction) => new(direction.Offset().X, direction.Offset().Y);

    public static float AngleTo(Direction direction) => direction switch
    {
        Direction.UP => 90,
        Direction.LEFT => 180,
        Direction.DOWN => 270,
        _ => 0,
    };

    private static Place Aside(Direction side, float distance, float turn) =>
        side.IsStraight() ? new(distance * StepTo(side), AngleTo(side) + turn, Vector2.One) : new(0);

    private static Place Bend(float mirrorX, float mirrorY, float angle) => new(Vector2.Zero, angle, new(mirrorX, mirrorY));
}
