namespace Custom;

/// <summary>Letter keys for changing an entity with the wheel. Each key belongs to a layer.</summary>
internal static class WheelKeys
{
    private static readonly (Key Key, Layer Layer)[] All =
    [
        (Key.B, Layer.BOSS), (Key.C, Layer.CONVEYOR), (Key.D, Layer.PIECE), (Key.N, Layer.CONVEYOR), (Key.O, Layer.PIECE),
        (Key.P, Layer.PORTAL), (Key.Q, Layer.PORTAL), (Key.R, Layer.PIECE), (Key.S, Layer.PANEL), (Key.T, Layer.PIECE),
        (Key.V, Layer.REVERSE_GRAVITY_PORTAL), (Key.W, Layer.LOCK), (Key.X, Layer.LOCK),
    ];

    public static bool AnyHeld(Input input) => Array.Exists(All, row => input.IsHeld(row.Key));

    /// <summary>Returns the steps of the wheel or the arrow keys in this frame, for each letter key that is held.</summary>
    public static IEnumerable<(char Letter, Layer Layer, int Steps)> Turned(Input input)
    {
        var steps = input.WasPressed(Key.Left) ? -1 : input.WasPressed(Key.Right) ? 1 : Math.Sign(input.Wheel);
        return steps == 0 ? [] : All.Where(row => input.IsHeld(row.Key)).Select(row => ($"{row.Key}".ToLowerInvariant()[0], row.Layer, steps));
    }
}
