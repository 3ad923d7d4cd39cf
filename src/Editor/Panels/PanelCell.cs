namespace Custom;

/// <summary>A control in a row of a panel.</summary>
/// <param name="Width">Null: it shares with its like what the others leave.</param>
/// <param name="Make">Builds it in its place.</param>
public sealed record PanelCell(float? Width, Func<Box, Thing> Make)
{
    /// <summary>Shows what the level now says.</summary>
    public Action Refresh { get; init; } = () => { };

    /// <summary>The same, seen only as long as it has a meaning. Its place stays free.</summary>
    public PanelCell When(Func<bool> isMeant)
    {
        Thing? thing = null;
        return this with
        {
            Make = place => thing = Make(place),
            Refresh = () =>
            {
                thing!.Active = isMeant();
                if (thing.Active) Refresh();
            },
        };
    }

    /// <summary>The same, or another one in its place.</summary>
    public PanelCell Or(PanelCell other, Func<bool> isOther)
    {
        var (one, two) = (When(() => !isOther()), other.When(isOther));
        return this with
        {
            Make = place => new("Either", place) { one.Make(new(place.Size.X, place.Size.Y)), two.Make(new(place.Size.X, place.Size.Y)) },
            Refresh = one.Refresh + two.Refresh,
        };
    }
}
