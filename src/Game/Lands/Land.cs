namespace Custom;

/// <summary>How a land looks.</summary>
/// <param name="Name">The word for it in the names of its pictures.</param>
/// <param name="Map">Half an episode. All lands share one road, and the places for ten level buttons on it.</param>
/// <param name="Ground">Its colour, seen from far away.</param>
/// <param name="Start">Takes the place of the lower half, if there is one.</param>
public sealed record Land(string Name, string Map, Color Ground, string? Start = null)
{
    /// <summary>Units from the lower to the upper edge of half an episode.</summary>
    public const float HalfHeight = 1625;

    /// <summary>Level buttons on it.</summary>
    public const int LevelsInHalf = ThemeInfo.MostLevels / 2;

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

    /// <summary>What lies behind the board of its levels.</summary>
    public string Landscape => "bg_play_" + Name;

    /// <summary>Stands once in each episode, on the upper half.</summary>
    public string Landmark => "decoration_" + Name;

    /// <summary>Has its pictures made ready, and says whether they are.</summary>
    public bool Bring()
    {
        var (pictures, isWide) = (World.Current.Pictures, World.Current.Screen.X > Canvas.Width / Picture.PerWorldUnit);
        return pictures.Bring(Start ?? Map, Map, Landmark)
            & (!isWide || pictures.Bring(SideOf(Name, "left"), SideOf(Name, "right")))
            & (!isWide || Start is null || pictures.Bring(SideOf("start", "left"), SideOf("start", "right")));
    }

    /// <summary>A land that this version of the game doesn't know looks like a village.</summary>
    public static Land Of(EPISODE_TYPE type) => All.GetValueOrDefault(type) ?? All[EPISODE_TYPE.VILLAGE];

    /// <summary>The land of an episode, with the look that it has there.</summary>
    public static Land Of(ThemeDrawInfo episode)
    {
        var land = Of(episode.EpisodeType);
        return episode.Look is { } look && World.Current.Pictures.Find($"{land.Map}_{look}") is { Repainting: { } colors } map
            ? land with { Name = $"{land.Name}_{look}", Map = map.Name, Ground = colors.Of(land.Ground) }
            : land;
    }

    /// <param name="level">Beyond the end of the road it is the first land.</param>
    public static Land OfLevel(int level) => ThemeInfo.Current.GetDrawInfoFromLevelIndex(level) is { } episode ? Of(episode) : Of(default(EPISODE_TYPE));

    /// <summary>The picture beside half an episode in a wide window.</summary>
    /// <param name="land">Its name, or "start".</param>
    /// <param name="side">"left" or "right".</param>
    public static string SideOf(string land, string side) => $"map_side_{land}_{side}";

    public static float HeightOf(ThemeDrawInfo episode) => episode.LevelCount > LevelsInHalf ? 2 * HalfHeight : HalfHeight;

    /// <summary>Where the button of a level stands, from the lower left of its episode.</summary>
    /// <param name="position">Among the levels of the episode, from 0.</param>
    public static Vector2 PlaceOf(int position) =>
        World.Current.Pictures["bg_start"].Places[position % LevelsInHalf] + new Vector2(0, position / LevelsInHalf * HalfHeight);
}
