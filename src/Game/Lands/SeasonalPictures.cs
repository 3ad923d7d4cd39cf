namespace Custom;

/// <summary>Finds seasonal variants of pictures. Their names end with the name of the variant, such as "hearts".</summary>
public static class SeasonalPictures
{
    // Around Christmas and New Year, the seasonal pictures are shown every year, even without an event.
    private static Season? Today => Season.Current ?? DateTimeWrapper.Today switch
    {
        { Month: 12, Day: >= 16 } => Season.Holiday,
        { Month: 1, Day: < 16 } => Season.NewYear,
        _ => null,
    };

    /// <summary>Returns the variant for today's season, or the normal picture if there is none.</summary>
    public static Picture Of(string picture)
    {
        var pictures = World.Current.Pictures;
        return (Today is { } season ? pictures.Find($"{picture}_{season.Look}") : null) ?? pictures[picture];
    }
}
