using System.Text;

namespace Coppermere.Stage;

/// <summary>A character in the font that has it, with the glyphs drawn of it so far. Lengths are in ems.</summary>
internal sealed class Letter(Rune character, FontFile? font, int index, FontFile? outlineFont, GlyphAtlas atlas)
{
    private const float OutlineWidth = 0.108f;
    private const float OutlineDrop = 0.077f; // it is drawn once more a little lower, which gives weight
    private const float FirstWidth = 0.053f; // of the outline font; the rest is grown from there, which keeps it smooth

    private readonly Glyph?[] _glyphs = new Glyph?[2 * GlyphAtlas.Sizes.Length];
    private int _atlasVersion;

    public Rune Character => character;

    public float Advance { get; } = font?.Advance(index) ?? 0.5f;

    public bool IsSpace { get; } = Rune.IsWhiteSpace(character) && character.Value is not (0xA0 or 0x202F);

    /// <summary>One that a line may be broken before, as between words.</summary>
    public bool IsIdeograph { get; } =
        character.Value is (>= 0x3040 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF) or >= 0x20000;

    /// <summary>Some font has it. Otherwise an empty box is drawn.</summary>
    public bool IsKnown => index > 0 || Rune.IsWhiteSpace(character);

    private FontFile? Font => font;

    private int Index => index;

    public float KerningTo(Letter next) => font is not null && font == next.Font ? font.Kerning(index, next.Index) : 0;

    /// <param name="size">Which of the atlas's sizes.</param>
    /// <param name="outlined">The wider form that is laid behind the letter.</param>
    public Glyph GlyphAt(int size, bool outlined)
    {
        if (_atlasVersion != atlas.Version)
        {
            _atlasVersion = atlas.Version;
            Array.Clear(_glyphs);
        }
        return _glyphs[outlined ? size + GlyphAtlas.Sizes.Length : size] ??= Draw(GlyphAtlas.Sizes[size], outlined);
    }

    private Glyph Draw(int pixels, bool outlined)
    {
        if (font is null) return default;
        if (!outlined) return atlas.Add(font.Draw(index, pixels), pixels);
        var wide = outlineFont ?? font;
        var outline = wide.Draw(index, pixels).With(wide.Draw(index, pixels, OutlineDrop * pixels));
        return atlas.Add(outline.Grow((OutlineWidth - (outlineFont is null ? 0 : FirstWidth)) * pixels), pixels);
    }
}

/// <summary>A letter as it can be drawn.</summary>
/// <param name="Page">None if there is nothing to see.</param>
/// <param name="Source">Its place on the page, from 0 to 1.</param>
/// <param name="Area">Where it is drawn, in ems from the pen, with y up.</param>
internal readonly record struct Glyph(Texture? Page, Rect Source, Rect Area);
