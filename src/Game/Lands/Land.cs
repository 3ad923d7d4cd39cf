namespace Custom;

/// <summary>Pictures and colors of a land, the landscape of an episode.</summary>
/// <param name="Name">Used in the names of its pictures.</param>
/// <param name="Map">Picture of half an episode, with places for ten level buttons. The road is the same in all lands.</param>
/// <param name="Ground">Color shown while the pictures are loading.</param>
/// <param name="Start">Picture for the lower half of an episode, if that looks different.</param>
public sealed record Land(string Name, string Map, Color Ground, string? Start = null)
{
    /// <summary>Height of half an episode, in units.</summary>
    public const float HalfHeight = 1625;

    /// <summary>Number of level buttons on half an episode.</summary>
    public const int LevelsInHalf = ThemeInfo.MaxLevels / 2;

    private static readonly Dictionary<EPISODE_TYPE, Land> All = new()
    {
        [EPISODE_TYPE.BEGIN] = new("village", "bg_03_02", Color.Parse("#A3D96C"), Start: "bg_start"),
        [EPISODE_TYPE.DESSERT] = new("dessert", "bg_04_02", Color.Parse("#D6E4B0")),
        [EPISODE_TYPE.SEA] = new("sea", "bg_06_02", Color.Parse("#8FD3EE")),
        [EPISODE_TYPE.VALLEY] = new("valley", "bg_07_02", Color.Parse("#A8DDB0")),
        [EPISODE_TYPE.VILLAGE] = new("village", "bg_03_02", Color.Parse("#A3D96C")),
        [EPISODE_TYPE.CANYON] = new("canyon", "bg_01", Color.Parse("#E8B27A")),
        [EPISODE_TYPE.HILL] = new("hill", "bg_08_02", Color.Parse("#9CCB6A")),
        [EPISODE_TYPE.BEACH] = new("beach", "bg_05_02", Color.Parse("#F4D79A")),
    };

    /// <summary>Name of the picture behind the board.</summary>
    public string Landscape => "bg_play_" + Name;

    /// <summary>Name of a picture that appears once in each episode, on the upper half.</summary>
    public string Landmark => "decoration_" + Name;

    /// <summary>Starts to load the land's pictures. Returns true if all are ready.</summary>
    public bool Preload()
    {
        var (pictures, isWide) = (World.Current.Pictures, World.Current.Screen.X > Canvas.Width / Picture.PerWorldUnit);
        return pictures.Preload(Start ?? Map, Map, Landmark)
            & (!isWide || pictures.Preload(SideOf(Name, "left"), SideOf(Name, "right")))
            & (!isWide || Start is null || pictures.Preload(SideOf("start", "left"), SideOf("start", "right")));
    }

    /// <summary>Returns the land of an episode type, or the village if this version of the game doesn't know the type.</summary>
    public static Land Of(EPISODE_TYPE type) => All.GetValueOrDefault(type) ?? All[EPISODE_TYPE.VILLAGE];

    /// <summary>Returns the land of an episode, in the episode's own variant, such as "ice".</summary>
    public static Land Of(ThemeDrawInfo episode)
    {
        var land = Of(episode.EpisodeType);
        return episode.Look is { } look && World.Current.Pictures.Find($"{land.Map}_{look}") is { Recoloring: { } colors } map
            ? land with { Name = $"{land.Name}_{look}", Map = map.Name, Ground = colors.Of(land.Ground) }
            : land;
    }

    /// <param name="level">Levels beyond the last one get the first land.</param>
    public static Land OfLevel(int level) => ThemeInfo.Current.GetDrawInfoFromLevelIndex(level) is { } episode ? Of(episode) : Of(default(EPISODE_TYPE));

    /// <summary>Name of the picture beside half an episode in wide windows.</summary>
    /// <param name="land">Name of the land, or "start".</param>
    /// <param name="side">"left" or "right".</param>
    public static string SideOf(string land, string side) => $"map_side_{land}_{side}";

    public static float HeightOf(ThemeDrawInfo episode) => episode.LevelCount > LevelsInHalf ? 2 * HalfHeight : HalfHeight;

    /// <summary>Position of a level button, from the lower left corner of its episode.</summary>
    /// <param name="position">Index of the level in the episode, from 0.</param>
    public static Vector2 PlaceOf(int position) =>
        World.Current.Pictures["bg_start"].MarkedPoints[position % LevelsInHalf] + new Vector2(0, position / LevelsInHalf * HalfHeight);
}
