namespace Custom;

/// <summary>Short films with the player's friends. They stand in for those of advertisers: always there, and nobody is counted.</summary>
public sealed class LocalFilms : IVideoAds
{
    public static readonly IReadOnlyList<FilmLine[]> All =
    [
        [
            new("companion_hedgehog", "Look, an apple!\nIt fell on my head."),
            new("mascot_think", "One apple is a snack.\nTen are a pie!"),
            new("companion_hedgehog_cheer", "I'll lie down\nunder the tree again!"),
        ],
        [
            new("companion_bird", "A letter for the baker!\nIt smells of jam."),
            new("mascot_read", "\"Dear baker, your jam\nwas so good...\""),
            new("mascot_proud", "\"...that I ate the\nenvelope as well.\""),
        ],
        [
            new("mascot_sleep", "Zzz... strawberries...\nthree in a row..."),
            new("companion_bird_cheer", "Wake up!\nThe oven is ringing!"),
            new("mascot_cheer", "Four in a row!\nBreakfast for everyone!"),
        ],
    ];

    private int _next;

    public bool IsReady => true;

    public async Task<bool> Show(string zone)
    {
        var film = new FilmScreen(All[_next++ % All.Count]);
        World.Current.Scenes.Lasting.Root.Add(film);
        return await film.Ended;
    }
}
