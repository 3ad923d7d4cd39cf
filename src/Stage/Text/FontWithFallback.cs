using System.Text;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Coppermere.Stage;

/// <summary>All letters of one font, usually the game's own. Characters that it lacks come from installed fonts.</summary>
internal sealed class FontWithFallback
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "fonts");

    private const string Outline = "-outline.ttf"; // ending of the font file that contains wider letters, drawn as outlines behind the normal ones

    private readonly FontFile? _font;
    private readonly FontFile? _outlineFont; // null if the game has no such file; the outlines are then computed
    private readonly GlyphAtlas _atlas = new();
    private readonly Letter?[] _common = new Letter?[0x250]; // Latin letters, digits and punctuation, by character code
    private readonly Dictionary<Rune, Letter> _others = [];

    public FontWithFallback()
    {
        var fonts = Directory.Exists(Folder) ? Directory.GetFiles(Folder, "*.ttf") : [];
        // The folder may also contain fonts for single languages, so the game's main font is found by its outline file.
        var outlineFile = Array.Find(fonts, file => file.EndsWith(Outline, StringComparison.Ordinal));
        var fontFile = outlineFile?.Replace(Outline, ".ttf") ?? fonts.FirstOrDefault();
        (_font, _outlineFont) = (fontFile is null ? null : FontFile.Open(fontFile), outlineFile is null ? null : FontFile.Open(outlineFile));
        if (_font is null) Debugger.Error($"Cannot read the game's font in {Folder}. Installed fonts are used instead.");
    }

    private FontWithFallback(FontFile font) => _font = font;

    public int AtlasVersion => _atlas.Version;

    public Letter this[Rune character]
    {
        get
        {
            if (character.Value < _common.Length) return _common[character.Value] ??= Find(character);
            if (!_others.TryGetValue(character, out var letter)) _others.Add(character, letter = Find(character));
            return letter;
        }
    }

    /// <param name="font">See <see cref="TextStyle"/>. If it is missing, the game's own font is used.</param>
    public static FontWithFallback Of(string? font)
    {
        var gameFont = World.Current.GetSingleton<FontWithFallback>();
        if (font is null) return gameFont;
        var others = World.Current.GetSingleton<Dictionary<string, FontWithFallback>>();
        if (others.TryGetValue(font, out var known)) return known;
        var file = FontFile.Open(Path.Combine(Folder, font + ".ttf")) ?? InstalledFonts.Find(font);
        if (file is null) Debugger.Error($"CANNOT FIND FONT ASSET: {font}");
        return others[font] = file is null ? gameFont : new(file);
    }

    private Letter Find(Rune character)
    {
        if (_font?.GlyphOf(character) is > 0 and var glyph) return new(character, _font, glyph, _outlineFont, _atlas);
        var other = InstalledFonts.FindWith(character);
        return other is not null
            ? new(character, other, other.GlyphOf(character), null, _atlas)
            : new(character, _font, 0, _outlineFont, _atlas); // no font has the character: draws an empty box
    }
}
