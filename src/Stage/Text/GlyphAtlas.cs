using System.Numerics;

namespace Coppermere.Stage;

/// <summary>The pages that hold the letters drawn so far.</summary>
internal sealed class GlyphAtlas
{
    /// <summary>Heights of an em, in pixels.</summary>
    public static readonly int[] Sizes = [14, 17, 20, 24, 29, 35, 42, 50, 60, 72, 86, 104, 125, 150, 180, 216];

    private const int PageSize = 1024;
    private const float LeastZoom = 1.25f;
    private const int Gap = 1; // keeps neighbours from shining through at the edges

    private readonly List<Texture> _pages = [];
    private readonly List<Shelf> _shelves = []; // of the last page
    private int _usedHeight;
    private int _mostPages = 4;

    /// <summary>Rises when all pages are thrown away, because they are full of sizes no longer used.</summary>
    public int Version { get; private set; }

    /// <summary>The size in which letters are made: larger than they are drawn, since that is crisp on any place.</summary>
    /// <param name="pixels">The height of an em on the screen.</param>
    public static int SizeFor(float pixels)
    {
        for (var i = 0; i < Sizes.Length; i++)
            if (Sizes[i] >= pixels * LeastZoom) return i;
        return Sizes.Length - 1;
    }

    /// <param name="stencil">The letter.</param>
    /// <param name="pixels">The height of an em in which it was drawn.</param>
    public Glyph Add(Stencil stencil, float pixels)
    {
        if (stencil.IsEmpty) return default;
        var (x, y) = FindRoom(stencil.Width + Gap, stencil.Height + Gap);
        var page = _pages[^1];
        for (var row = 0; row < stencil.Height; row++)
        {
            var to = page.Pixels.Slice(((y + row) * PageSize + x) * 4, stencil.Width * 4);
            for (var i = 0; i < to.Length; i++) to[i] = stencil.Values[row * stencil.Width + i / 4];
        }
        page.Changed(y, stencil.Height);
        var size = new Vector2(stencil.Width, stencil.Height);
        var area = new Vector2(stencil.Left, -stencil.Top - stencil.Height) / pixels;
        return new(
            page,
            new((float)x / PageSize, (float)y / PageSize, size.X / PageSize, size.Y / PageSize),
            new(area.X, area.Y, size.X / pixels, size.Y / pixels));
    }

    private (int X, int Y) FindRoom(int width, int height)
    {
        foreach (var shelf in _shelves)
        {
            var fits = shelf.Height >= height && shelf.Height <= height * 1.25f;
            if (fits && shelf.Used + width <= PageSize) return shelf.Take(width);
        }

        if (_pages.Count == 0 || _usedHeight + height > PageSize) OpenPage();
        var added = new Shelf(_usedHeight, height);
        _shelves.Add(added);
        _usedHeight += height;
        return added.Take(width);
    }

    private void OpenPage()
    {
        if (_pages.Count == _mostPages)
        {
            _pages.Clear(); // what was drawn from them keeps them until it is drawn anew
            _mostPages *= 2; // in case all of them are needed at once
            Version++;
        }
        _pages.Add(new(PageSize, PageSize));
        _shelves.Clear();
        _usedHeight = Gap;
    }

    /// <summary>A row of letters of about the same height.</summary>
    private sealed class Shelf(int top, int height)
    {
        public int Height => height;

        public int Used { get; private set; } = Gap;

        public (int X, int Y) Take(int width)
        {
            Used += width;
            return (Used - width, top);
        }
    }
}
