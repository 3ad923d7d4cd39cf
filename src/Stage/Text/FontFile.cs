using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.IO.MemoryMappedFiles;
using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace Coppermere.Stage;

/// <summary>The outlines of one font file. Lengths are in ems; one em is the font size.</summary>
[SuppressMessage("Design", "CA1001", Justification = "Fonts stay open as long as the process lives.")]
internal sealed unsafe class FontFile
{
    private static readonly ConcurrentDictionary<string, FontFile?> Opened = new();

    private readonly stbtt_fontinfo _font = new();
    private readonly MemoryMappedViewAccessor _view; // must stay open while the font is in use
    private readonly float _em;

    private FontFile(MemoryMappedViewAccessor view, float? capitals)
    {
        _view = view;
        byte* data = null;
        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref data);
        var start = stbtt_GetFontOffsetForIndex(data, 0);
        IsReadable = start >= 0 && stbtt_InitFont(_font, data, start) != 0;
        if (!IsReadable) return;
        _em = stbtt_ScaleForMappingEmToPixels(_font, 1);
        int left, bottom, right, top;
        if (capitals is { } height && GlyphOf(new('H')) is > 0 and var capital && stbtt_GetGlyphBox(_font, capital, &left, &bottom, &right, &top) != 0)
            _em = height / top;
    }

    private bool IsReadable { get; }

    /// <summary>Opens each file once per process. Returns null if it is missing or contains no outlines.</summary>
    /// <param name="capitals">Height of the capital letters in ems, to which the font is scaled. Null keeps its own size.</param>
    public static FontFile? Open(string path, float? capitals = null) => Opened.GetOrAdd(path, static (path, capitals) =>
    {
        try
        {
            using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            var font = new FontFile(file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read), capitals);
            return font.IsReadable ? font : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }, capitals);

    /// <summary>Returns the glyph index of a character; 0 if the font doesn't have it.</summary>
    public int GlyphOf(Rune character)
    {
        var glyph = stbtt_FindGlyphIndex(_font, character.Value);
        return glyph != 0 && (Rune.IsWhiteSpace(character) || stbtt_IsGlyphEmpty(_font, glyph) == 0) ? glyph : 0;
    }

    public float Advance(int glyph)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(_font, glyph, &advance, &bearing);
        return advance * _em;
    }

    /// <summary>Distance added between two neighboring glyphs; usually negative.</summary>
    public float Kerning(int glyph, int next) => stbtt_GetGlyphKernAdvance(_font, glyph, next) * _em;

    /// <param name="pixels">Height of an em in pixels.</param>
    /// <param name="lower">Distance in pixels by which the glyph is moved down.</param>
    public Stencil Draw(int glyph, float pixels, float lower = 0)
    {
        var scale = pixels * _em;
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBoxSubpixel(_font, glyph, scale, scale, 0, lower, &left, &top, &right, &bottom);
        var stencil = new Stencil(left, top, Math.Max(0, right - left), Math.Max(0, bottom - top));
        if (stencil.IsEmpty) return stencil;
        var (width, height) = (stencil.Width, stencil.Height);
        fixed (byte* values = stencil.Values)
            stbtt_MakeGlyphBitmapSubpixel(_font, values, width, height, width, scale, scale, 0, lower, glyph);
        return stencil;
    }
}
