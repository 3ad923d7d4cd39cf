using System.Globalization;
using System.Text;

namespace Coppermere.Stage;

/// <summary>The fonts of the player's system. They lend the letters that our own font lacks.</summary>
internal static class InstalledFonts
{
    private static readonly string[] Extensions = [".ttf", ".otf", ".ttc"];

    // Our letters are heavy, upright and without serifs: the first words make a font more alike, the others less.
    private static readonly (string Word, int Worth)[] Likeness =
    [
        ("Bold", 2), ("Sans", 2), ("Gothic", 2), ("Noto", 1),
        ("Black", -1), ("Condensed", -2), ("Light", -2), ("Thin", -3), ("Serif", -3), ("Mono", -3), ("Italic", -4), ("Oblique", -4),
    ];

    // Windows and Macs hide that in short names. These are made for whole languages, so that no text is mixed from several fonts.
    private static readonly (string Word, string? Language)[] Trusted =
    [
        ("segoeuib.ttf", null), ("Arial Bold.ttf", null),
        ("msyhbd.ttc", "zh"), ("Hiragino Sans GB.ttc", "zh"),
        ("YuGothB.ttc", "ja"), (" W6.ttc", "ja"),
        ("malgunbd.ttf", "ko"), ("AppleSDGothicNeo.ttc", "ko"),
    ];

    private static readonly Lazy<string[]> Files = new(FindFiles);

    /// <summary>The most fitting font that has the character. Fonts are opened one by one, until one has it.</summary>
    public static FontFile? FindWith(Rune character)
    {
        foreach (var file in Files.Value)
            if (Open(file) is { } font && font.GlyphOf(character) != 0) return font;
        return null;
    }

    /// <param name="name">The name of its file, without the extension.</param>
    public static FontFile? Find(string name) =>
        Array.Find(Files.Value, file => Path.GetFileNameWithoutExtension(file).Equals(name, StringComparison.OrdinalIgnoreCase)) is { } file
            ? Open(file)
            : null;

    /// <summary>How well a font goes with ours, by the name of its file.</summary>
    internal static int WorthOf(string name)
    {
        var trusted = Array.FindIndex(Trusted, entry => name.EndsWith(entry.Word, StringComparison.OrdinalIgnoreCase));
        if (trusted < 0) return Likeness.Sum(entry => name.Contains(entry.Word, StringComparison.OrdinalIgnoreCase) ? entry.Worth : 0);
        var language = Trusted[trusted].Language ?? CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        return (language == CultureInfo.CurrentUICulture.TwoLetterISOLanguageName ? 200 : 100) - trusted;
    }

    private static FontFile? Open(string file) => FontFile.Open(file, TextLayout.CapitalHeight);

    private static string[] FindFiles()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            "/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts"),
            "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"),
        ];
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders
            .Distinct()
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", everywhere))
            .Where(file => Extensions.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase))
            .OrderByDescending(file => WorthOf(Path.GetFileName(file)))
            .ThenBy(file => file, StringComparer.Ordinal)
            .ToArray();
    }
}
