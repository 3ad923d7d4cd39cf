using System.IO.Enumeration;
using Coppermere.Stage;
using SkiaSharp;

namespace Coppermere.Bake;

/// <summary>
/// Arranges drawings on small pages of an atlas, ordered by name, so that the game loads only the pages it needs. Drawings that are
/// mixed on the screen share a taller page, because the graphics card needs time to change pages. Each large drawing gets its own page.
/// </summary>
public sealed class Packing
{
    private const int PageSize = 1024;
    private const int MaxHeight = 4096; // maximum height in pixels of a page whose drawings are mixed on the screen; all graphics cards support it
    private const int SizeStep = 4; // page sizes are multiples of this, because the game also uses pages at 1/4, 1/2 and 3/4 of their size

    /// <summary>Width in pixels of the border around each drawing. It repeats the outermost pixels, so that no seam is visible.</summary>
    private const int Gap = 4;

    private readonly bool _isAlwaysLoaded;
    private readonly List<AtlasPage> _pages = [];
    private readonly List<AtlasPicture> _pictures = [];

    /// <param name="together">Groups of names that share a page, see <see cref="Baking.TogetherList"/>.</param>
    /// <param name="isAlwaysLoaded">The pages stay on the graphics card, except for large drawings.</param>
    public Packing(IEnumerable<Painting> drawings, IEnumerable<string[]> together, bool isAlwaysLoaded)
    {
        _isAlwaysLoaded = isAlwaysLoaded;
        var remaining = drawings.OrderBy(drawing => drawing.Name, StringComparer.Ordinal).ToList();
        foreach (var names in together)
        {
            AddToPages(remaining.FindAll(IsListed), MaxHeight);
            remaining.RemoveAll(IsListed);

            bool IsListed(Painting drawing) => names.Any(pattern => Matches(drawing.Name, pattern));
        }

        AddToPages(remaining, PageSize);
    }

    public IReadOnlyList<AtlasPage> Pages => _pages;

    public IReadOnlyList<AtlasPicture> Pictures => _pictures;

    /// <param name="pattern">Name in which * stands for any letters, and ? for one letter.</param>
    public static bool Matches(string name, string pattern) => FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false);

    private static int WidthOf(Painting drawing) => drawing.VisiblePart.Width + 2 * Gap;

    private static int HeightOf(Painting drawing) => drawing.VisiblePart.Height + 2 * Gap;

    private void AddToPages(List<Painting> drawings, int maxHeight)
    {
        List<Painting> page = [];
        foreach (var drawing in drawings)
        {
            if (Math.Max(WidthOf(drawing), HeightOf(drawing)) > PageSize)
            {
                Fill(AddPage(WidthOf(drawing), HeightOf(drawing), isAlwaysLoaded: false), [(drawing, 0, 0)]);
                continue;
            }
            if (ArrangeInRows([.. page, drawing]).Height > maxHeight) FinishPage(page);
            page.Add(drawing);
        }
        if (page.Count > 0) FinishPage(page);
    }

    /// <summary>Arranges the drawings in rows, the tallest first, which wastes little space.</summary>
    private static (int Height, List<(Painting Drawing, int X, int Y)> Places) ArrangeInRows(IEnumerable<Painting> drawings)
    {
        List<(Painting, int, int)> places = [];
        var (x, y, rowHeight) = (0, 0, 0);
        foreach (var drawing in drawings.OrderByDescending(HeightOf))
        {
            if (x + WidthOf(drawing) > PageSize) (x, y, rowHeight) = (0, y + rowHeight, 0);
            places.Add((drawing, x, y));
            (x, rowHeight) = (x + WidthOf(drawing), Math.Max(rowHeight, HeightOf(drawing)));
        }
        return (y + rowHeight, places);
    }

    private void FinishPage(List<Painting> drawings)
    {
        var (height, places) = ArrangeInRows(drawings);
        Fill(AddPage(PageSize, height, _isAlwaysLoaded), places);
        drawings.Clear();
    }

    private int AddPage(int width, int height, bool isAlwaysLoaded)
    {
        (width, height) = ((width + SizeStep - 1) / SizeStep * SizeStep, (height + SizeStep - 1) / SizeStep * SizeStep);
        _pages.Add(new(width, height, new byte[width * height * 4], isAlwaysLoaded));
        return _pages.Count - 1;
    }

    private void Fill(int page, List<(Painting Drawing, int X, int Y)> places)
    {
        foreach (var (drawing, x, y) in places) Add(drawing, page, x, y);
    }

    private void Add(Painting drawing, int page, int x, int y)
    {
        Copy(drawing, _pages[page], x + Gap, y + Gap);
        var unit = 1 / drawing.Scale;
        var kept = drawing.VisiblePart;
        _pictures.Add(new(
            drawing.Name,
            page,
            new(x + Gap, y + Gap, kept.Width, kept.Height),
            new(drawing.Size.Width * unit, drawing.Size.Height * unit),
            new(kept.Left * unit, (drawing.Size.Height - kept.Bottom) * unit, kept.Width * unit, kept.Height * unit),
            drawing.Border)
        { MarkedPoints = drawing.MarkedPoints, BasePicture = drawing.BasePicture });
    }

    private static void Copy(Painting drawing, AtlasPage page, int left, int top)
    {
        var kept = drawing.VisiblePart;
        for (var y = -Gap; y < kept.Height + Gap; y++)
        {
            for (var x = -Gap; x < kept.Width + Gap; x++)
            {
                var from = new SKPointI(kept.Left + Math.Clamp(x, 0, kept.Width - 1), kept.Top + Math.Clamp(y, 0, kept.Height - 1));
                var source = drawing.Pixels.AsSpan((from.Y * drawing.Size.Width + from.X) * 4, 4);
                source.CopyTo(page.Pixels.AsSpan(((top + y) * page.Width + left + x) * 4, 4));
            }
        }
    }
}
