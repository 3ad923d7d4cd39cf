using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>
/// Gathers the quads of a frame into one array of corners and as few batches as their textures and masks allow.
/// The backend sends both to the graphics card as they are.
/// </summary>
public sealed class Painter(int quads = 1024)
{
    private readonly List<Batch> _batches = [];
    private Corner[] _corners = new Corner[4 * quads];
    private int _count;
    private Batch _batch;
    private Mask? _mask; // whose shape was drawn last

    /// <summary>Four for each quad: upper left, upper right, lower left, lower right.</summary>
    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    /// <summary>Pixels that make one unit of the world where this is painted. Letters are made for it.</summary>
    public float PixelsPerUnit { get; set; } = 100;

    /// <summary>The part of the world that is seen; all of it if null. What lies outside isn't drawn, nor are its pictures needed.</summary>
    internal Rect? View { get; set; }

    /// <summary>Multiplies the opacity of what is drawn next.</summary>
    public float Opacity { get; set; } = 1;

    public Cut Cut { get; set; }

    /// <param name="texture">The page to draw from.</param>
    /// <param name="place">Turns the corners of <paramref name="area"/> into places of the world.</param>
    /// <param name="area">Where it is drawn, in the thing's own units.</param>
    /// <param name="source">What is drawn, from 0 to 1, from the upper left of the page.</param>
    /// <param name="color">Multiplies the pixels.</param>
    public void Quad(Texture texture, in Matrix3x2 place, in Rect area, in Rect source, in Color color) =>
        Quad(texture, place, area, source, color.Pack(Opacity));

    /// <inheritdoc cref="Quad(Texture, in Matrix3x2, in Rect, in Rect, in Color)"/>
    public void Quad(Texture texture, in Matrix3x2 place, in Rect area, in Rect source, uint packedColor)
    {
        var origin = Vector2.Transform(new(area.X, area.Top), place);
        var right = new Vector2(place.M11, place.M12) * area.Width;
        var down = new Vector2(place.M21, place.M22) * -area.Height;
        var (center, size) = (origin + (right + down) / 2, Vector2.Abs(right) + Vector2.Abs(down));
        if (View is { } view && !Touches(view, center, size)) return;
        var cut = Cut;
        if (cut is { Mask: { } mask, Side: CutSide.Inside } && mask.HoldsAll(center, size)) Cut = default;
        var corners = Take(texture, 4);
        Cut = cut;
        corners[0] = new(origin, packedColor, new(source.X, source.Y));
        corners[1] = new(origin + right, packedColor, new(source.Right, source.Y));
        corners[2] = new(origin + down, packedColor, new(source.X, source.Top));
        corners[3] = new(origin + right + down, packedColor, new(source.Right, source.Top));
    }

    /// <summary>For what no rectangles make: meshes. The corners lie in the thing's own units, and each has its packed colour.</summary>
    /// <param name="texture">The page to draw from.</param>
    /// <param name="place">Leads to the world.</param>
    /// <param name="one">The first corner; in which direction the others follow doesn't matter.</param>
    /// <param name="two">The second.</param>
    /// <param name="three">The third.</param>
    public void Triangle(Texture texture, in Matrix3x2 place, in Corner one, in Corner two, in Corner three)
    {
        var (a, b, c) = (Vector2.Transform(one.Place, place), Vector2.Transform(two.Place, place), Vector2.Transform(three.Place, place));
        var (from, to) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
        if (View is { } view && !Touches(view, (from + to) / 2, to - from)) return;
        var corners = Take(texture, 4);
        corners[0] = one with { Place = a };
        corners[1] = two with { Place = b };
        corners[2] = corners[3] = three with { Place = c }; // half a quad: the other half has no area
    }

    /// <summary>Draws what another painter has gathered, as it is, but cut as this one cuts.</summary>
    internal void Repeat(Painter other)
    {
        foreach (ref readonly var batch in other.Batches)
            other.Corners.Slice(batch.Start, batch.Count).CopyTo(Take(batch.Texture, batch.Count));
    }

    internal void Begin()
    {
        _batches.Clear();
        _count = 0;
        _batch = default;
        _mask = null;
    }

    internal void End() => CloseBatch();

    private static bool Touches(in Rect view, Vector2 center, Vector2 size)
    {
        var distance = 2 * Vector2.Abs(center - view.Center);
        return distance.X < view.Width + size.X && distance.Y < view.Height + size.Y;
    }

    private Span<Corner> Take(Texture texture, int corners)
    {
        if (Cut.Mask is { } mask && mask != _mask) CutBy(mask);
        if (_batch.Texture != texture || _batch.Cut != Cut)
        {
            CloseBatch();
            _batch = new(texture, Cut, false, _count, 0);
        }
        while (_count + corners > _corners.Length) Array.Resize(ref _corners, _corners.Length * 2);
        _count += corners;
        return _corners.AsSpan(_count - corners, corners);
    }

    // The card remembers one shape at a time: it is drawn anew when the next quads ask for another.
    private void CutBy(Mask mask)
    {
        var cut = Cut;
        var view = View;
        (_mask, Cut, View) = (mask, default, null); // a shape that isn't seen cuts all the same
        for (var part = mask; part is not null; part = part.Next)
        {
            if (part != mask && !part.IsLive) continue;
            CloseBatch();
            _batch = new(part.Shape.Texture, default, true, _count, 0);
            part.Draw(this);
        }
        CloseBatch();
        _batch = new() { Start = _count };
        (Cut, View) = (cut, view);
    }

    private void CloseBatch()
    {
        if (_count > _batch.Start) _batches.Add(_batch with { Count = _count - _batch.Start });
    }
}

/// <summary>A corner of a quad, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Corner(Vector2 Place, uint Color, Vector2 Source);

/// <summary>Neighbouring quads that are drawn in one go.</summary>
/// <param name="Texture">The page they are drawn from.</param>
/// <param name="Cut">Whether the mask that was drawn last cuts them.</param>
/// <param name="IsMask">They aren't seen, but become the shape that cuts what follows, together with the masks right before.</param>
/// <param name="Start">The first corner.</param>
/// <param name="Count">How many corners it has.</param>
public readonly record struct Batch(Texture Texture, Cut Cut, bool IsMask, int Start, int Count);
