using static Custom.VideoMove;

namespace Custom;

/// <summary>A short animation with the characters of the game.</summary>
/// <param name="Land">Name of the picture in the background.</param>
/// <param name="Cues">In chronological order.</param>
public sealed record Video(string Land, float Seconds, params IReadOnlyList<VideoCue> Cues)
{
    public const float Ground = -250; // height of the ground, from the middle of the screen

    public static readonly Video QuietPlace = new("bg_play_village", 12,
        new(0.1f, "tree", Appear, "splash_tree_1", 110, -215),
        new(0.4f, "hedgehog", Appear, "companion_hedgehog", -430),
        new(0.5f, "hedgehog", Hop, X: 110),
        new(1.9f, "hedgehog", Say, "At last,\na quiet place!"),
        new(4.2f, "first", Fall, "block_r", 110, -40),
        new(4.6f, "hedgehog", Duck),
        new(4.7f, "first", Leap, X: -230),
        new(5.5f, "second", Fall, "block_r", 110, -40),
        new(5.9f, "hedgehog", Duck),
        new(6.0f, "second", Leap, X: -150),
        new(6.8f, "third", Fall, "block_r", 110, -40),
        new(7.2f, "hedgehog", Duck),
        new(7.3f, "third", Leap, X: -70),
        new(8.2f, "hedgehog", Become, "companion_hedgehog_cheer"),
        new(8.3f, "hedgehog", Say, "Three in a row!"),
        new(8.9f, "first", Pop, "CrashRed"),
        new(9.0f, "second", Pop, "CrashRed"),
        new(9.1f, "third", Pop, "CrashRed"),
        new(9.5f, "baker", Appear, "mascot_proud", -155),
        new(9.9f, "baker", Say, "And one cake!"));

    public static readonly Video Letter = new("bg_play_hill", 12.5f,
        new(0.2f, "baker", Appear, "mascot_wave", 145),
        new(0.6f, "bird", Appear, "companion_bird", -450, 320),
        new(0.7f, "bird", Glide, X: -150),
        new(1.8f, "bird", Say, "A letter!\nIt smells of jam."),
        new(4.2f, "baker", Become, "mascot_read"),
        new(4.4f, "baker", Say, "\"Dear baker, your\njam was so good...\""),
        new(7.4f, "baker", Say, "\"...that I ate half\nof this lett\""),
        new(9.6f, "baker", Become, "mascot_cheer"),
        new(10.0f, "bird", Become, "companion_bird_cheer"),
        new(10.1f, "bird", Say, "It was strawberry!"),
        new(10.4f, "bird", Hop, X: -110));

    public static readonly Video Counting = new("bg_play_valley", 12.5f,
        new(0.2f, "baker", Appear, "mascot_sleep", 60),
        new(0.8f, "lemon", Appear, "block_y", -430),
        new(0.9f, "lemon", Leap, X: 430),
        new(1.8f, "baker", Say, "Zzz... one lemon..."),
        new(2.8f, "pear", Appear, "block_g", -430),
        new(2.9f, "pear", Leap, X: 430),
        new(3.8f, "baker", Say, "...two pears..."),
        new(4.8f, "grapes", Appear, "block_p", -430),
        new(4.9f, "grapes", Leap, X: 430),
        new(5.8f, "baker", Say, "...three...\nis that smoke?"),
        new(7.2f, "bird", Appear, "companion_bird_cheer", -155),
        new(7.3f, "bird", Say, "The oven!"),
        new(7.8f, "baker", Become, "mascot_worried"),
        new(8.2f, "baker", Hop, X: 450),
        new(9.8f, "baker", Become, "mascot_proud"),
        new(9.9f, "baker", Hop, X: 110),
        new(11.0f, "baker", Say, "Just in time!"));

    public static readonly IReadOnlyList<Video> All = [QuietPlace, Letter, Counting];
}
