using System.Globalization;
using System.Text;

namespace Coppermere.Stage;

/// <summary>Fonts installed on the player's system, for characters that the game's own font doesn't have.</summary>
internal static class InstalledFonts
{
    private static readonly string[] Extensions = [".ttf", ".otf", ".ttc"];

    // Points for words in a font's file name: more for fonts that look like the game's own, which is bold, upright and sans serif.
    private static readonly (string Word, int Points)[] Likeness =
    [
        ("Bold", 2), ("Sans", 2), ("Gothic", 2), ("Noto", 1),
        ("Black", -1), ("Condensed", -2), ("Light", -2), ("Thin", -3), ("Serif", -3), ("Mono", -3), ("Italic", -4), ("Oblique", -4),
    ];

    // Preferred font files of Windows and macOS. Each covers its language completely, so that no text mixes fonts. Null stands for any language.
    private static readonly (string Word, string? Language)[] Preferred =
    [
        ("segoeuib.ttf", null), ("Arial Bold.ttf", null),
        ("msyhbd.ttc", "zh"), ("Hiragino Sans GB.ttc", "zh"),
        ("YuGothB.ttc", "ja"), (" W6.ttc", "ja"),
        ("malgunbd.ttf", "ko"), ("AppleSDGothicNeo.ttc", "ko"),
    ];

    private static readonly Lazy<string[]> Files = new(FindFiles);

    /// <summary>Returns the installed font that has the character and looks most like the game's own. Null if no font has it.</summary>
    public static FontFile? FindWith(Rune character)
    {
        foreach (var file in Files.Value)
            if (Open(file) is { } font && font.GlyphOf(character) != 0) return font;
        return null;
    }

    /// <param name="name">File name without the extension.</param>
    public static FontFile? Find(string name) =>
        Array.Find(Files.Value, file => Path.GetFileNameWithoutExtension(file).Equals(name, StringComparison.OrdinalIgnoreCase)) is { } file
            ? Open(file)
            : null;

    /// <summary>Rates how well a font matches the game's own, by its file name.</summary>
    internal static int RateMatch(string name)
    {
        var preferred = Array.FindIndex(Preferred, entry => name.EndsWith(entry.Word, StringComparison.OrdinalIgnoreCase));
        if (preferred < 0) return Likeness.Sum(entry => name.Contains(entry.Word, StringComparison.OrdinalIgnoreCase) ? entry.Points : 0);
        var language = Preferred[preferred].Language ?? CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        return (language == CultureInfo.CurrentUICulture.TwoLetterISOLanguageName ? 200 : 100) - preferred;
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
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders
            .Distinct()
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", options))
            .Where(file => Extensions.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase))
            .OrderByDescending(file => RateMatch(Path.GetFileName(file)))
            .ThenBy(file => file, StringComparer.Ordinal)
            .ToArray();
    }
}
