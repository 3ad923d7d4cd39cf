namespace VelModule.SpriteRoot;

/// <summary>To which page a swipe leads.</summary>
/// <param name="MovementSensitivity">The share of a page that a slow pull must reach.</param>
/// <param name="AccelerationThresholdTime">Seconds; a shorter pull is a flick.</param>
/// <param name="AccelerationSensitivity">How fast a flick must be, as a share of what a slow pull must reach, in a second.</param>
public sealed record PageSwipeRules(float MovementSensitivity = 0.2f, float AccelerationThresholdTime = 0.3f, float AccelerationSensitivity = 0.5f)
{
    /// <param name="current">The page from which it began.</param>
    /// <param name="nearest">The one that lies nearest now; null where a swipe leads to a neighbour at most.</param>
    /// <param name="delta">How far it has gone, as a share of the list.</param>
    /// <param name="elapsed">Seconds since the press.</param>
    /// <param name="valuePerPage">The share of the list from one page to the next.</param>
    /// <returns>A page that may lie beyond the ends.</returns>
    public int Choose(int current, int? nearest, float delta, float elapsed, float valuePerPage)
    {
        var threshold = valuePerPage * MovementSensitivity;
        if (elapsed >= AccelerationThresholdTime) return Math.Abs(delta) <= threshold ? current : nearest ?? current + Math.Sign(delta);
        if (Math.Abs(delta) <= threshold * AccelerationSensitivity * elapsed) return current;
        return nearest is { } near && near != current ? near : current + Math.Sign(delta);
    }
}
