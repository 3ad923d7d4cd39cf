using System.IO.Enumeration;
using Coppermere.Stage;
using SkiaSharp;

namespace Coppermere.Bake;

/// <summary>
/// Arranges drawings on small pages, ordered by name, so that the game loads only the pages it needs. Drawings that are drawn alternately
/// share a higher page, because each change of the page takes time. Large drawings get their own pages.
/// </summary>
public sealed class Packing
{
    private const int PageSize = 1024;
    private const int MaxHeight = 4096; // for drawings that share a page; all graphics cards support it
    private const int Quarters = 4; // page sizes are multiples of 4: the game halves pages, and cuts off quarters

    /// <summary>Width of the border around each drawing. It repeats the outermost pixels, so that no seam is visible.</summary>
    private const int Gap = 4;

    private readonly bool _isAtHand;
    private readonly List<AtlasPage> _pages = [];
    private readonly List<AtlasPicture> _pictures = [];

    /// <param name="together">Groups of names that share a page, see <see cref="Baking.TogetherList"/>.</param>
    /// <param name="isAtHand">The pages stay on the graphics card, except for large drawings.</param>
    public Packing(IEnumerable<Painting> drawings, IEnumerable<string[]> together, bool isAtHand)
    {
        _isAtHand = isAtHand;
        var remaining = drawings.OrderBy(drawing => drawing.Name, StringComparer.Ordinal).ToList();
        foreach (var names in together)
        {
            AddToPages(remaining.FindAll(IsListed), MaxHeight);
            remaining.RemoveAll(IsListed);

            bool IsListed(Painting drawing) => names.Any(pattern => IsOneOf(drawing.Name, pattern));
        }

        AddToPages(remaining, PageSize);
    }

    public IReadOnlyList<AtlasPage> Pages => _pages;

    public IReadOnlyList<AtlasPicture> Pictures => _pictures;

    /// <param name="pattern">Name in which * matches any letters, and ? one letter.</param>
    public static bool IsOneOf(string name, string pattern) => FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false);

    private static int WidthOf(Painting drawing) => drawing.Kept.Width + 2 * Gap;

    private static int HeightOf(Painting drawing) => drawing.Kept.Height + 2 * Gap;

    private void AddToPages(List<Painting> drawings, int maxHeight)
    {
        List<Painting> page = [];
        foreach (var drawing in drawings)
        {
            if (Math.Max(WidthOf(drawing), HeightOf(drawing)) > PageSize)
            {
                Fill(AddPage(WidthOf(drawing), HeightOf(drawing), staysOnCard: false), [(drawing, 0, 0)]);
                continue;
            }
            if (ArrangeInRows([.. page, drawing]).Height > maxHeight) Close(page);
            page.Add(drawing);
        }
        if (page.Count > 0) Close(page);
    }

    /// <summary>Puts the highest drawings first, which wastes the least space.</summary>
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

    private void Close(List<Painting> drawings)
    {
        var (height, places) = ArrangeInRows(drawings);
        Fill(AddPage(PageSize, height, _isAtHand), places);
        drawings.Clear();
    }

    private int AddPage(int width, int height, bool staysOnCard)
    {
        (width, height) = ((width + Quarters - 1) / Quarters * Quarters, (height + Quarters - 1) / Quarters * Quarters);
        _pages.Add(new(width, height, new byte[width * height * 4], staysOnCard));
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
        var kept = drawing.Kept;
        _pictures.Add(new(
            drawing.Name,
            page,
            new(x + Gap, y + Gap, kept.Width, kept.Height),
            new(drawing.Size.Width * unit, drawing.Size.Height * unit),
            new(kept.Left * unit, (drawing.Size.Height - kept.Bottom) * unit, kept.Width * unit, kept.Height * unit),
            drawing.Border)
        { MarkedPoints = drawing.Places, BasePicture = drawing.Ground });
    }

    private static void Copy(Painting drawing, AtlasPage page, int left, int top)
    {
        var kept = drawing.Kept;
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
