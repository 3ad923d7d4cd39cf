using Coppermere.Stage;
using SkiaSharp;

namespace Coppermere.Bake;

/// <summary>
/// Lays drawings in rows on one page, as long as there is room: what lies on the same page is drawn in one go. Large ones get
/// pages of their own.
/// </summary>
public sealed class Packing
{
    private const int LargePage = 4096; // every graphics card takes it
    private const int SmallPage = 2048;
    private const int Large = 1024;

    /// <summary>Transparent pixels around each drawing; its outermost pixels are repeated into them, so that no seam shows.</summary>
    private const int Gap = 4;

    private readonly int _pageSize;
    private readonly bool _isAtHand;
    private readonly List<AtlasPage> _pages = [];
    private readonly List<AtlasPicture> _pictures = [];
    private (int Page, int X, int Y, int RowHeight) _pen = (-1, 0, 0, 0);

    /// <param name="drawings">All of one atlas.</param>
    /// <param name="isAtHand">As few pages as possible, which stay on the graphics card.</param>
    public Packing(IEnumerable<Painting> drawings, bool isAtHand)
    {
        (_isAtHand, _pageSize) = (isAtHand, isAtHand ? LargePage : SmallPage);
        foreach (var drawing in drawings.OrderByDescending(drawing => drawing.Kept.Height).ThenBy(drawing => drawing.Name, StringComparer.Ordinal))
            Place(drawing);
        if (_pen.Page >= 0) CutLastPage(_pen.Y + _pen.RowHeight);
    }

    public IReadOnlyList<AtlasPage> Pages => _pages;

    public IReadOnlyList<AtlasPicture> Pictures => _pictures;

    private void Place(Painting drawing)
    {
        var (width, height) = (drawing.Kept.Width + 2 * Gap, drawing.Kept.Height + 2 * Gap);
        if (Math.Max(width, height) > Large)
        {
            Add(drawing, AddPage(width, height, staysOnCard: false), 0, 0);
            return;
        }
        if (_pen.Page < 0) _pen.Page = AddPage(_pageSize, _pageSize, _isAtHand);
        if (_pen.X + width > _pageSize) _pen = (_pen.Page, 0, _pen.Y + _pen.RowHeight, 0);
        if (_pen.Y + height > _pageSize) _pen = (AddPage(_pageSize, _pageSize, _isAtHand), 0, 0, 0);
        Add(drawing, _pen.Page, _pen.X, _pen.Y);
        _pen = (_pen.Page, _pen.X + width, _pen.Y, Math.Max(_pen.RowHeight, height));
    }

    private int AddPage(int width, int height, bool staysOnCard)
    {
        _pages.Add(new(width, height, new byte[width * height * 4], staysOnCard));
        return _pages.Count - 1;
    }

    private void CutLastPage(int height) =>
        _pages[_pen.Page] = new(_pageSize, height, _pages[_pen.Page].Pixels[..(_pageSize * height * 4)], _isAtHand);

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
        { Places = drawing.Places, Ground = drawing.Ground });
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
