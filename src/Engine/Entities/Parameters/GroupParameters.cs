/*
 * Holds the group and order numbers of entities; the inherited CompareTo ignores them and compares
 * only types.
 */
namespace Dovudaz;

public sealed class GroupParameter : Parameter
{
    public int Group { get; set; }
}

public sealed class GroupAndOrderParameter : Parameter
{
    public int Group { get; set; }

    public int Order { get; set; }
}

public sealed class OrderParameter : Parameter
{
    public int Order { get; set; }
}
