using System.Text;

namespace Coppermere.Stage;

/// <summary>A character in the font that has it, with the glyphs rendered so far. Lengths are in ems.</summary>
internal sealed class Letter(Rune character, FontFile? font, int index, FontFile? outlineFont, GlyphAtlas atlas)
{
    private const float OutlineWidth = 0.108f;
    private const float OutlineDrop = 0.077f; // a second copy of the outline is drawn this much lower, which makes it heavier
    private const float FontOutlineWidth = 0.053f; // part of OutlineWidth that the letters of the outline font already have

    private readonly Glyph?[] _glyphs = new Glyph?[2 * GlyphAtlas.Sizes.Length];
    private int _atlasVersion;

    public Rune Character => character;

    public float Advance { get; } = font?.Advance(index) ?? 0.5f;

    public bool IsSpace { get; } = Rune.IsWhiteSpace(character) && character.Value is not (0xA0 or 0x202F);

    /// <summary>A line may be broken before it without a space, as in Chinese.</summary>
    public bool IsIdeograph { get; } =
        character.Value is (>= 0x3040 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF) or >= 0x20000;

    /// <summary>Whether any font has the character. Otherwise an empty box is drawn.</summary>
    public bool IsKnown => index > 0 || Rune.IsWhiteSpace(character);

    private FontFile? Font => font;

    private int Index => index;

    public float KerningTo(Letter next) => font is not null && font == next.Font ? font.Kerning(index, next.Index) : 0;

    /// <param name="size">Index in <see cref="GlyphAtlas.Sizes"/>.</param>
    /// <param name="outlined">Whether to return the wider shape that is drawn behind the letter.</param>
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
        var source = outlineFont ?? font;
        var outline = source.Draw(index, pixels).With(source.Draw(index, pixels, OutlineDrop * pixels));
        return atlas.Add(outline.Grow((OutlineWidth - (outlineFont is null ? 0 : FontOutlineWidth)) * pixels), pixels);
    }
}

/// <summary>A rendered letter.</summary>
/// <param name="Page">Null if there is nothing to draw.</param>
/// <param name="Source">Area on the page, from 0 to 1.</param>
/// <param name="Area">Where to draw it, in ems from the pen, with y up.</param>
internal readonly record struct Glyph(Texture? Page, Rect Source, Rect Area);
