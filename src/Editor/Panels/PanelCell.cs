namespace Custom;

/// <summary>A control in a row of a panel.</summary>
/// <param name="Width">Null: it shares with its like what the others leave.</param>
/// <param name="Make">Builds it in its place.</param>
public sealed record PanelCell(float? Width, Func<Box, Thing> Make)
{
    /// <summary>Shows what the level now says.</summary>
    public Action Refresh { get; init; } = () => { };
}
