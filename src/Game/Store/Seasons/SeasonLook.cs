namespace Custom;

/// <summary>Pictures and text styles of a season.</summary>
/// <param name="Field">Name of the picture behind its events.</param>
/// <param name="OnTitle">Text style on its title board.</param>
public sealed record SeasonLook(string Field, TextStyle OnTitle)
{
    private static readonly Dictionary<Season, SeasonLook> All = new()
    {
        [Season.Holiday] = new("event_field_red", GameText.OnRed),
        [Season.NewYear] = new("event_field_purple", GameText.OnPurple),
        [Season.Valentine] = new("event_field_pink", GameText.OnRed),
        [Season.NewSpring] = new("event_field_green", GameText.OnGreen),
    };

    public static SeasonLook Of(Season season) => All[season];
}
