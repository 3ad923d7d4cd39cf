namespace Custom;

/// <summary>Pictures, effects and sounds of all kinds of entities. Each group of kinds has its own table.</summary>
public static class PieceLooks
{
    private static readonly PieceLook Unknown = new("missing");

    private static readonly Dictionary<EntityIndex, PieceLook> All = new(
    [
        .. FruitLooks.Rows,
        .. BlockerLooks.Rows,
        .. LockLooks.Rows,
        .. ToyLooks.Rows,
        .. FloorLooks.Rows,
    ]);

    public static IEnumerable<EntityIndex> Kinds => All.Keys;

    public static PieceLook Of(Entity entity)
    {
        var look = All.GetValueOrDefault(entity.Index, Unknown);
        return look.Types.GetValueOrDefault(entity.DisplayType, look);
    }
}
