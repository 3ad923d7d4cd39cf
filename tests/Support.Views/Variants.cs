namespace Coppermere.Support;

/// <summary>Creates every visible state of an entity: its types, colors, stages, directions and sizes.</summary>
public static class Variants
{
    private static readonly int[] Fruits = [0, 1, 2, 3, 4, 5];
    private static readonly Direction[] Directions = [Direction.UP, Direction.RIGHT, Direction.DOWN, Direction.LEFT];

    private static readonly (int Width, int Height)[] PuzzleSizes = [(1, 1), (1, 2), (2, 1), (2, 2), (3, 3), (2, 4), (4, 2)];

    public static IReadOnlyList<Entity> Of(Entity template)
    {
        var all = Vary(template, TypesOf(template), (entity, type) => entity.DisplayType = type);
        return
        [
            .. all.SelectMany(entity => entity.GetParameter() switch
            {
                PortalParameter => Vary(entity, Enumerable.Range(0, 10), (portal, pair) =>
                    (Of<PortalParameter>(portal).TargetIndex, Of<PortalParameter>(portal).Direction) = (pair, Directions[pair % Directions.Length])),
                DirectionParameter => Vary(entity, Directions, (turned, direction) => Of<DirectionParameter>(turned).Direction = direction),
                DirectionClearParameter => Vary(entity, Directions, SetDirection),
                AbstractPathParameter => Paths(entity),
                GroupAndOrderParameter => Vary(entity, Fruits, (panel, group) => Of<GroupAndOrderParameter>(panel).Group = group),
                ColorListAndRectParameter => Vary(entity, Enumerable.Range(1, 5),
                    (stump, count) => Of<ColorListAndRectParameter>(stump).ColorIndices = [.. Enumerable.Range(0, count)]),
                TimeBombParameter => Vary(entity, [9], (bomb, count) => Of<TimeBombParameter>(bomb).TimeCount = count),
                RectParameter when entity is Puzzle => Vary(entity, PuzzleSizes, (puzzle, size) => (((IRect)puzzle).Width, ((IRect)puzzle).Height) = size),
                DurabilityAndMoveParameter when entity.DisplayType == 0 => Vary(entity, Enumerable.Range(1, 5),
                    (piece, moves) => Of<DurabilityAndMoveParameter>(piece).Move = moves),
                ColorAndLineDirectionParameter => Vary(entity, [LineDirection.HORIZONTAL, LineDirection.VERTICAL],
                    (line, direction) => Of<ColorAndLineDirectionParameter>(line).LineDirection = direction),
                IDurabilityParameter => Vary(entity, StagesOf(PieceLooks.Of(entity)),
                    (durable, stage) => ((IDurabilityParameter)durable.GetParameter()).Durability = stage),
                _ => [entity],
            }).SelectMany(entity => entity is IColor ? Vary(entity, Fruits, (colored, color) => ((IColor)colored).Color = new(color)) : [entity]),
        ];
    }

    private static IEnumerable<int> TypesOf(Entity template) => template.Index == EntityIndex.TREASURE_PIECE
        ? Enum.GetValues<TreasureType>().Cast<int>()
        : PieceLooks.Of(template).Types.Keys.Append(template.DisplayType).Distinct().Order();

    private static IEnumerable<int> StagesOf(PieceLook look) => look.ShowsZero ? Enumerable.Range(0, look.Stages + 1) : Enumerable.Range(1, look.Stages);

    // Returns a path tile in all shapes: straight, and with both bends. Mats and tracks also have different ends.
    private static IEnumerable<Entity> Paths(Entity entity) =>
        from type in entity is RollUp or RemovableRoad ? [PathType.BEGIN, PathType.MIDDLE, PathType.END, PathType.SINGLE] : new[] { PathType.MIDDLE }
        from input in Directions
        from output in Directions
        where input != output && entity switch
        {
            RollUp => output == input.Opposite(),
            ClockwiseConveyor => output == input.NextCounterclockwise(),
            CounterClockwiseConveyor => output == input.NextClockwise(),
            _ => true,
        }
        from path in Vary(entity, [(type, input, output)], (path, values) =>
        {
            var parameter = Of<AbstractPathParameter>(path);
            (parameter.Type, parameter.Input, parameter.Output) = values;
        })
        select path;

    private static IEnumerable<Entity> Vary<T>(Entity entity, IEnumerable<T> values, Action<Entity, T> set) => values.Select(value =>
    {
        var variant = entity.Clone();
        set(variant, value);
        return variant;
    });

    private static void SetDirection(Entity entity, Direction direction)
    {
        ((IDirection)entity).Direction = direction;
        if (direction is Direction.LEFT or Direction.RIGHT && entity is IRect rect) (rect.Width, rect.Height) = (2, 1);
    }

    private static T Of<T>(Entity entity) where T : Parameter => (T)entity.GetParameter();
}
