namespace Custom;

/// <summary>Small icon on a tile.</summary>
/// <param name="Place">Position, angle and scale of the icon, relative to the center of the tile.</param>
internal sealed record TileIcon(string Picture, Placement Place);

/// <summary>Icons and numbers that only designers see: links between entities, their order, and where paths enter and leave a tile.</summary>
internal static class EntityIcons
{
    private const float CreatedPieceScale = 0.34f;

    /// <summary>Text style of numbers on tiles.</summary>
    public static readonly TextStyle NumberStyle = new("on tiles", Color.White, Color.Parse("#2A2348"));

    private static readonly Vector2 Edge = new(25, 29); // distance from the center of a tile to the icons at its edges

    private static readonly Dictionary<Direction, string> ArrowPictures = new()
    {
        [Direction.DOWN] = "edit_fall_down", [Direction.LEFT] = "edit_fall_left", [Direction.UP] = "edit_fall_up", [Direction.RIGHT] = "edit_fall_right",
    };

    /// <summary>Returns the numbers that the editor writes on the entity's tile, such as a portal's pair. Empty if there are none.</summary>
    public static string TextOf(Entity entity) => entity switch
    {
        Portal portal => $"{portal.TargetIndex}",
        NormalConveyor { Type: PathType.BEGIN or PathType.END } belt => $"{belt.TargetIndex}",
        LinePiece { LineDirection: LineDirection.RANDOM } => "?",
        SwitchPanel panel => $"{panel.Order}",
        GroupBlockerPiece or TurnOnPiece => $"{((IGroup)entity).Group}",
        DirectionClearBlockerPiece car => $"O: {car.Order}\nD: {car.Durability}",
        CollectColorLock colorLock => $"O: {colorLock.Order}\nD: {colorLock.Durability}",
        PermanentRechargeableBlockerPiece blocker => $"{blocker.RechargeCount}",
        _ => "",
    };

    public static IEnumerable<TileIcon> Of(Entity entity, IGameInitializer game) => entity switch
    {
        NormalConveyor { Type: PathType.BEGIN } belt => [In("normal_conveyor_in", belt.Input, 0.6f)],
        NormalConveyor { Type: PathType.END } belt => [Out("normal_conveyor_out", belt.Output, 0.6f)],
        Road { Type: PathType.BEGIN } road => [Out("removable_road_editorout", road.Output)],
        Road { Type: PathType.END } road => [In("removable_road_editorin", road.Input)],
        Road { Type: PathType.MIDDLE } road => [In("removable_road_editorin", road.Input), Out("removable_road_editorout", road.Output)],
        DefaultCreator creator => CreatedPiecesOf(creator, game),
        _ => [],
    };

    /// <summary>Arrows for the directions in which pieces leave a tile, unless they just fall down.</summary>
    public static IEnumerable<TileIcon> ArrowsOf(Tile tile) => tile.DropDirections is [Direction.DOWN] ? []
        : tile.DropDirections.Where(ArrowPictures.ContainsKey).Select(direction => new TileIcon(ArrowPictures[direction], new(0)));

    public static string ArrowPictureOf(Direction direction) => ArrowPictures[direction];

    private static TileIcon In(string picture, Direction side, float scale = 1) => At(picture, side, Placements.AngleTo(side) + 180, scale);

    private static TileIcon Out(string picture, Direction side, float scale = 1) => At(picture, side, Placements.AngleTo(side), scale);

    private static TileIcon At(string picture, Direction side, float angle, float scale) =>
        new(picture, new(Placements.StepTo(side) * Edge, angle, new(scale)));

    // Returns icons of the pieces that a creator makes, in rows of three, from top to bottom.
    private static IEnumerable<TileIcon> CreatedPiecesOf(Creator creator, IGameInitializer game)
    {
        var created = game.CreatorEntities.Where(detail => creator.IsCreationAvailable(detail.Entity));
        string[] pictures = [.. created.Select(detail => detail.SpriteName).OfType<string>()];
        var left = Math.Min(2, pictures.Length - 1) * -12;
        return pictures.Select((picture, i) => new TileIcon(picture, new(new Vector2(left + i % 3 * 24, 26 - i / 3 * 24), 0, new Vector2(CreatedPieceScale))));
    }
}
