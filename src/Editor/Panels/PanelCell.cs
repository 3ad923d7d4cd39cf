namespace Custom;

/// <summary>Control in a row of a panel.</summary>
/// <param name="Width">Width in interface units. Null for an equal part of the remaining width.</param>
public sealed record PanelCell(float? Width, Func<Box, Thing> Make)
{
    /// <summary>Shows the current value of the level.</summary>
    public Action Refresh { get; init; } = () => { };

    /// <summary>Returns the same cell, visible only while the condition is true. Its space stays reserved.</summary>
    public PanelCell When(Func<bool> isVisible)
    {
        Thing? thing = null;
        return this with
        {
            Make = place => thing = Make(place),
            Refresh = () =>
            {
                thing!.Active = isVisible();
                if (thing.Active) Refresh();
            },
        };
    }

    /// <summary>Returns the same cell, replaced by another one while the condition is true.</summary>
    public PanelCell Or(PanelCell other, Func<bool> isOther)
    {
        var (first, second) = (When(() => !isOther()), other.When(isOther));
        return this with
        {
            Make = place => new("Alternatives", place) { first.Make(new(place.Size.X, place.Size.Y)), second.Make(new(place.Size.X, place.Size.Y)) },
            Refresh = first.Refresh + second.Refresh,
        };
    }
}
