using System.Text.Json;
using SkiaSharp;

namespace Coppermere.FontBuilder;

/// <summary>One character in glyphs.json.</summary>
/// <param name="Draw">Skeleton of the character, see <see cref="Stroke.Read"/>.</param>
/// <param name="Like">Another character whose skeleton is added to this one.</param>
/// <param name="Sides">Free space to the left and right of the outline.</param>
/// <param name="Width">Used without Sides: advance width in which the outline is centered.</param>
internal sealed record GlyphSource(string? Draw, char? Like, float[]? Sides, float? Width);

/// <summary>An accent in glyphs.json, drawn for lowercase letters and centered at x = 0.</summary>
/// <param name="Letters">Pairs such as "eé": the plain letter and the accented one.</param>
/// <param name="Below">The accent is below the letter, so it doesn't move up for capitals.</param>
internal sealed record AccentSource(string Draw, string Letters, bool Below)
{
    public IEnumerable<(char Plain, char Accented)> Pairs => Letters.Split(' ').Select(pair => (pair[0], pair[1]));
}

/// <summary>Space added between a character in Left and one in Right; capitals are 550 units high. Negative values move them closer together.</summary>
internal sealed record KerningSource(string Left, string Right, int Space);

internal sealed record TypefaceSource(
    string Family, int Ascent, int Descent, float[] Pen, float Growth, float Roundness,
    Dictionary<char, GlyphSource> Glyphs, Dictionary<string, AccentSource> Accents, List<KerningSource> Kerning);

/// <summary>A finished character. Its baseline is y = 0, and y runs up.</summary>
internal sealed record Glyph(SKPath Outline, float Advance);

/// <summary>All finished characters, and the kerning between them.</summary>
internal sealed class Typeface
{
    private readonly Pen _pen;

    public TypefaceSource Source { get; }
    public SortedDictionary<char, Glyph> Glyphs { get; } = [];
    public Dictionary<(char Left, char Right), int> Kerning { get; } = [];
    public float CapHeight => Glyphs['H'].Outline.TightBounds.Bottom;
    public float XHeight => Glyphs['x'].Outline.TightBounds.Bottom;

    /// <param name="border">Additional width on all sides of each letter, for the font from which the game draws outlines.</param>
    public Typeface(string file, float border = 0)
    {
        Source = JsonSerializer.Deserialize<TypefaceSource>(File.ReadAllText(file), JsonSerializerOptions.Web)!;
        _pen = new Pen(Source.Pen[0], Source.Pen[1], Source.Growth);
        foreach (var (character, glyph) in Source.Glyphs) Glyphs[character] = Make(glyph);

        foreach (var accent in Source.Accents.Values)
            foreach (var (plain, accented) in accent.Pairs)
                Glyphs[accented] = Accented(Glyphs[plain], accent, char.IsUpper(plain));

        var variants = Source.Accents.Values.SelectMany(a => a.Pairs).ToLookup(p => p.Plain, p => p.Accented);
        IEnumerable<char> WithAccents(string letters) => letters.SelectMany(letter => variants[letter].Append(letter));
        foreach (var rule in Source.Kerning)
            foreach (var left in WithAccents(rule.Left))
                foreach (var right in WithAccents(rule.Right))
                    Kerning[(left, right)] = rule.Space;

        if (border > 0)
            foreach (var (character, glyph) in Glyphs.ToList())
                Glyphs[character] = glyph with { Outline = Widened(glyph.Outline, border) };
    }

    private static SKPath Widened(SKPath outline, float border)
    {
        using var brush = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * border, StrokeJoin = SKStrokeJoin.Round };
        return brush.GetFillPath(outline)!.Simplify();
    }

    private Glyph Make(GlyphSource source)
    {
        var outline = Outline(Skeleton(source));
        var bounds = outline.TightBounds;
        var left = source.Sides?[0] ?? (source.Width!.Value - bounds.Width) / 2;
        var right = source.Sides?[1] ?? left;
        outline.Transform(SKMatrix.CreateTranslation(left - bounds.Left, 0));
        return new Glyph(outline, left + bounds.Width + right);
    }

    private string Skeleton(GlyphSource source) =>
        source.Draw + (source.Like is { } like ? " P1 " + Skeleton(Source.Glyphs[like]) : "");

    private SKPath Outline(string skeleton) => _pen.Outline(Stroke.Read(skeleton, Source.Roundness));

    private Glyph Accented(Glyph letter, AccentSource accent, bool capital)
    {
        var mark = Outline(accent.Draw);
        var rise = capital && !accent.Below ? CapHeight - XHeight : 0;
        mark.Transform(SKMatrix.CreateTranslation(letter.Outline.TightBounds.MidX, rise));
        var outline = letter.Outline.Op(mark, SKPathOp.Union);
        var overhang = Math.Max(0, -outline.TightBounds.Left);
        outline.Transform(SKMatrix.CreateTranslation(overhang, 0));
        return new Glyph(outline, letter.Advance + 2 * overhang);
    }
}
