namespace Custom;

/// <summary>How a season is dressed.</summary>
/// <param name="Field">The field behind its pictures.</param>
/// <param name="OnTitle">Letters on its title board.</param>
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
