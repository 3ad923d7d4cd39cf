namespace Custom;

/// <summary>Some pictures have a dress for a season: a twin with the season's look behind its name.</summary>
public static class SeasonDress
{
    /// <summary>As it looks today.</summary>
    public static Picture Of(string picture)
    {
        var pictures = World.Current.Pictures;
        return (Season.Current is { } season ? pictures.Find($"{picture}_{season.Look}") : null) ?? pictures[picture];
    }
}
