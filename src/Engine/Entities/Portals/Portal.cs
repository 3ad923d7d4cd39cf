namespace Dovudaz;

/// <summary>One end of a connection between two places on the board. Leads to the portals of the other type with the same index.</summary>
public abstract class Portal(EntityIndex index, Layer layer, Direction direction, int targetIndex, EntityRules rules = EntityRules.None)
    : EntityWithParameter<PortalParameter>(index, layer, new() { Direction = direction, TargetIndex = targetIndex },
        EntityRules.CannotDestroy | rules)
{
    /// <summary>Side of the tile on which the portal is drawn.</summary>
    public Direction Direction => Parameter.Direction;

    public int TargetIndex => Parameter.TargetIndex;

    protected override IReadOnlyList<WheelEdit> WheelEdits => [EditIndex('p'), new('q', "Direction", steps => Parameter.Direction = Rotate(steps))];

    protected WheelEdit EditIndex(char key) => new(key, "Index", steps => Parameter.TargetIndex = Math.Max(0, TargetIndex + steps));

    private Direction Rotate(int steps) => steps > 0 ? Direction.NextClockwise() : Direction.NextCounterclockwise();
}

/// <summary>A portal that pieces fall into.</summary>
public class EntrancePortal(Direction direction, int targetIndex)
    : Portal(EntityIndex.ENTRANCE_PORTAL, Layer.PORTAL, direction, targetIndex, EntityRules.AffectsFalling)
{
    public bool CheckTarget(ExitPortal exit) => TargetIndex == exit.TargetIndex;
}

/// <summary>A portal that pieces fall out of.</summary>
public class ExitPortal(Direction direction, int targetIndex)
    : Portal(EntityIndex.EXIT_PORTAL, Layer.PORTAL, direction, targetIndex, EntityRules.AffectsFalling);

/// <summary>Lets a region of reverse gravity extend across a gap, from the entrance to the exits with the same index.</summary>
public class ReverseGravityEntrancePortal(Direction direction, int targetIndex)
    : Portal(EntityIndex.REVERSE_GRAVITY_ENTRANCE_PORTAL, Layer.REVERSE_GRAVITY_PORTAL, direction, targetIndex)
{
    protected override IReadOnlyList<WheelEdit> WheelEdits => [EditIndex('v')];

    public bool CheckTarget(ReverseGravityExitPortal exit) => TargetIndex == exit.TargetIndex;
}

/// <inheritdoc cref="ReverseGravityEntrancePortal"/>
public class ReverseGravityExitPortal(Direction direction, int targetIndex)
    : Portal(EntityIndex.REVERSE_GRAVITY_EXIT_PORTAL, Layer.REVERSE_GRAVITY_PORTAL, direction, targetIndex)
{
    protected override IReadOnlyList<WheelEdit> WheelEdits => [EditIndex('v')];
}
