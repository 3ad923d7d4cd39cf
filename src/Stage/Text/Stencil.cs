namespace Coppermere.Stage;

/// <summary>How much of each pixel a letter covers, from 0 to 255. Coordinates start at the pen on the base line, with y down.</summary>
internal sealed class Stencil(int left, int top, int width, int height)
{
    public int Left => left;

    public int Top => top;

    public int Width => width;

    public int Height => height;

    public byte[] Values { get; } = new byte[width * height];

    public bool IsEmpty => Values.Length == 0;

    /// <summary>Returns a stencil that covers the pixels of this one and the other.</summary>
    public Stencil With(Stencil other)
    {
        var (newLeft, newTop) = (Math.Min(left, other.Left), Math.Min(top, other.Top));
        var right = Math.Max(left + width, other.Left + other.Width);
        var bottom = Math.Max(top + height, other.Top + other.Height);
        var both = new Stencil(newLeft, newTop, right - newLeft, bottom - newTop);
        both.Cover(this);
        both.Cover(other);
        return both;
    }

    /// <summary>Returns a copy that is wider on all sides by a border in pixels.</summary>
    public Stencil Grow(float border)
    {
        var reach = (int)MathF.Ceiling(border);
        var grown = new Stencil(left - reach, top - reach, width + 2 * reach, height + 2 * reach);
        for (var y = -reach; y <= reach; y++)
            for (var x = -reach; x <= reach; x++)
                grown.Cover(this, x, y, (int)(255 * Math.Min(0, border - MathF.Sqrt(x * x + y * y))));
        return grown;
    }

    // Adds the pixels of another stencil, moved to the right and down. "added" is 0 or negative, and makes them more transparent.
    private void Cover(Stencil other, int right = 0, int down = 0, int added = 0)
    {
        if (added <= -255) return;
        for (var y = 0; y < other.Height; y++)
        {
            var from = other.Values.AsSpan(y * other.Width, other.Width);
            var to = Values.AsSpan((y + other.Top + down - top) * width + other.Left + right - left, other.Width);
            for (var x = 0; x < from.Length; x++) to[x] = (byte)Math.Max(to[x], from[x] + added);
        }
    }
}
