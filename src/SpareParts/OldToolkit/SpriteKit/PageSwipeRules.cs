namespace VelModule.SpriteRoot;

/// <summary>Decides which page a swipe leads to.</summary>
/// <param name="MovementSensitivity">Share of a page that a slow drag must exceed to turn the page.</param>
/// <param name="AccelerationThresholdTime">Seconds; a shorter drag is a flick.</param>
/// <param name="AccelerationSensitivity">Minimum speed of a flick. Multiplied by MovementSensitivity, it is in pages per second.</param>
public sealed record PageSwipeRules(float MovementSensitivity = 0.2f, float AccelerationThresholdTime = 0.3f, float AccelerationSensitivity = 0.5f)
{
    /// <param name="current">Page on which the swipe began.</param>
    /// <param name="nearest">Page that is nearest now. Null limits the swipe to the neighboring pages.</param>
    /// <param name="delta">Length of the swipe, as a share of the whole list; negative towards its start.</param>
    /// <param name="elapsed">Seconds since the press.</param>
    /// <param name="valuePerPage">Distance between two pages, as a share of the list.</param>
    /// <returns>Index of a page, which may lie beyond the ends.</returns>
    public int Choose(int current, int? nearest, float delta, float elapsed, float valuePerPage)
    {
        var threshold = valuePerPage * MovementSensitivity;
        if (elapsed >= AccelerationThresholdTime) return Math.Abs(delta) <= threshold ? current : nearest ?? current + Math.Sign(delta);
        if (Math.Abs(delta) <= threshold * AccelerationSensitivity * elapsed) return current;
        return nearest is { } near && near != current ? near : current + Math.Sign(delta);
    }
}
