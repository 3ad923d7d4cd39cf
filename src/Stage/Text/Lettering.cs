using System.Text;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Coppermere.Stage;

/// <summary>All letters of a world in one font: our own as a rule. What it lacks comes from the player's fonts.</summary>
internal sealed class Lettering
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "fonts");

    private const string Outline = "-outline.ttf"; // ends the name of the font's twin

    private readonly FontFile? _own;
    private readonly FontFile? _ownOutline; // of another font it is drawn as it is needed
    private readonly GlyphAtlas _atlas = new();
    private readonly Letter?[] _common = new Letter?[0x250]; // the Latin ones
    private readonly Dictionary<Rune, Letter> _others = [];

    public Lettering()
    {
        var fonts = Directory.Exists(Folder) ? Directory.GetFiles(Folder, "*.ttf") : [];
        var twin = Array.Find(fonts, file => file.EndsWith(Outline, StringComparison.Ordinal)); // others may lie there for single languages
        var own = twin?.Replace(Outline, ".ttf") ?? fonts.FirstOrDefault();
        (_own, _ownOutline) = (own is null ? null : FontFile.Open(own), twin is null ? null : FontFile.Open(twin));
        if (_own is null) Debugger.Error($"The game's letters are missing in {Folder}: installed fonts stand in.");
    }

    private Lettering(FontFile font) => _own = font;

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

    /// <param name="font">See <see cref="TextStyle"/>. Where it is missing, our own stands in.</param>
    public static Lettering Of(string? font)
    {
        var own = World.Current.The<Lettering>();
        if (font is null) return own;
        var others = World.Current.The<Dictionary<string, Lettering>>();
        if (others.TryGetValue(font, out var known)) return known;
        var file = FontFile.Open(Path.Combine(Folder, font + ".ttf")) ?? InstalledFonts.Find(font);
        if (file is null) Debugger.Error($"CANNOT FIND FONT ASSET: {font}");
        return others[font] = file is null ? own : new(file);
    }

    private Letter Find(Rune character)
    {
        if (_own?.GlyphOf(character) is > 0 and var own) return new(character, _own, own, _ownOutline, _atlas);
        var other = InstalledFonts.FindWith(character);
        return other is not null
            ? new(character, other, other.GlyphOf(character), null, _atlas)
            : new(character, _own, 0, _ownOutline, _atlas); // an empty box: there is a letter that nobody can draw
    }
}
