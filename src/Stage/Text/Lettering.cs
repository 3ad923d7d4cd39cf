using System.Text;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Coppermere.Stage;

/// <summary>All letters of a world: of our own font, and of the player's fonts what ours lacks.</summary>
internal sealed class Lettering
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "fonts");

    private const string Outline = "-outline.ttf"; // ends the name of the font's twin

    private readonly FontFile? _own = Open(isOutline: false);
    private readonly FontFile? _ownOutline = Open(isOutline: true);
    private readonly GlyphAtlas _atlas = new();
    private readonly Letter?[] _common = new Letter?[0x250]; // the Latin ones
    private readonly Dictionary<Rune, Letter> _others = [];

    public Lettering()
    {
        if (_own is null) Debugger.Error($"The game's letters are missing in {Folder}: installed fonts stand in.");
    }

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

    private static FontFile? Open(bool isOutline) =>
        Directory.Exists(Folder) && Array.Find(Directory.GetFiles(Folder, "*.ttf"), file => file.EndsWith(Outline, StringComparison.Ordinal) == isOutline) is { } file
            ? FontFile.Open(file)
            : null;

    private Letter Find(Rune character)
    {
        if (_own?.GlyphOf(character) is > 0 and var own) return new(character, _own, own, _ownOutline, _atlas);
        var other = InstalledFonts.FindWith(character);
        return other is not null
            ? new(character, other, other.GlyphOf(character), null, _atlas)
            : new(character, _own, 0, _ownOutline, _atlas); // an empty box: there is a letter that nobody can draw
    }
}
