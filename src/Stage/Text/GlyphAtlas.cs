using System.Numerics;

namespace Coppermere.Stage;

/// <summary>The textures with all letters drawn so far.</summary>
internal sealed class GlyphAtlas
{
    /// <summary>Available heights of an em, in pixels.</summary>
    public static readonly int[] Sizes = [14, 17, 20, 24, 29, 35, 42, 50, 60, 72, 86, 104, 125, 150, 180, 216];

    private const int PageSize = 1024;
    private const float MinZoom = 1.25f;
    private const int Gap = 1; // pixels between letters, so that they don't bleed into each other

    private readonly List<Texture> _pages = [];
    private readonly List<Shelf> _shelves = []; // rows of letters on the last page
    private int _usedHeight;
    private int _maxPages = 4;

    /// <summary>Increases when all pages are discarded, because they are full of sizes that are no longer used.</summary>
    public int Version { get; private set; }

    /// <summary>
    /// Returns the size in which letters are rendered, as an index in <see cref="Sizes"/>. It is larger than on the screen, so
    /// that letters are sharp at any position.
    /// </summary>
    /// <param name="pixels">Height of an em on the screen, in pixels.</param>
    public static int SizeFor(float pixels)
    {
        for (var i = 0; i < Sizes.Length; i++)
            if (Sizes[i] >= pixels * MinZoom) return i;
        return Sizes.Length - 1;
    }

    /// <param name="pixels">Height of an em in the stencil, in pixels.</param>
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
        if (_pages.Count == _maxPages)
        {
            _pages.Clear(); // labels keep using the old pages until they are drawn again
            _maxPages *= 2; // allows more pages, in case all these letters are needed at the same time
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
