namespace Custom;

/// <summary>Some pictures have a dress for a season: a twin with the season's look behind its name.</summary>
public static class SeasonDress
{
    // The holidays come each year, whether or not there is a quest for them.
    private static Season? Today => Season.Current ?? DateTimeWrapper.Today switch
    {
        { Month: 12, Day: >= 16 } => Season.Holiday,
        { Month: 1, Day: < 16 } => Season.NewYear,
        _ => null,
    };

    /// <summary>The picture as it looks today.</summary>
    public static Picture Of(string picture)
    {
        var pictures = World.Current.Pictures;
        return (Today is { } season ? pictures.Find($"{picture}_{season.Look}") : null) ?? pictures[picture];
    }
}
