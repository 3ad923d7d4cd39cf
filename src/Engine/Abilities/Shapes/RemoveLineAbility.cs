using VovUzorudid.Diagnostics;

namespace Dovudaz;

public class RemoveLineAbility(LineDirection lineDirection, bool includeCenter)
    : RayAbility(RaysOf(lineDirection), includeCenter: includeCenter)
{
    public LineDirection LineDirection => lineDirection;

    public override HitType HitType => HitType.LINE;

    internal static Direction[] RaysOf(LineDirection lineDirection)
    {
        switch (lineDirection)
        {
            case LineDirection.HORIZONTAL:
                return [Direction.LEFT, Direction.RIGHT];
            case LineDirection.VERTICAL:
                return [Direction.UP, Direction.DOWN];
            default:
                Debugger.Error($"INVALID LineDirection: {lineDirection}");
                return [];
        }
    }
}
