using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Collects the quads of a frame in one vertex array and as few batches as possible, ready for the graphics card.</summary>
public sealed class Painter(int quads = 1024)
{
    private readonly List<Batch> _batches = [];
    private Corner[] _corners = new Corner[4 * quads];
    private int _count;
    private Batch _batch;
    private Mask? _mask; // the mask that was drawn last

    /// <summary>Four corners per quad: upper left, upper right, lower left, lower right.</summary>
    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    /// <summary>Resolution of the output, in pixels per world unit. Text is rendered for it.</summary>
    public float PixelsPerUnit { get; set; } = 100;

    /// <summary>Visible part of the world; null for all of it. Quads outside are skipped, and their textures aren't loaded.</summary>
    internal Rect? View { get; set; }

    /// <summary>Opacity of all quads that follow. Packed colors must already include it.</summary>
    public float Opacity { get; set; } = 1;

    public Clipping Clipping { get; set; }

    /// <param name="toWorld">Transforms from the thing's own coordinates to the world's.</param>
    /// <param name="area">Where to draw, in the thing's own coordinates.</param>
    /// <param name="source">Part of the texture, from 0 to 1, starting at the upper left.</param>
    /// <param name="color">Multiplied with the texture's colors.</param>
    public void Quad(Texture texture, in Matrix3x2 toWorld, in Rect area, in Rect source, in Color color) =>
        Quad(texture, toWorld, area, source, color.Pack(Opacity));

    /// <inheritdoc cref="Quad(Texture, in Matrix3x2, in Rect, in Rect, in Color)"/>
    public void Quad(Texture texture, in Matrix3x2 toWorld, in Rect area, in Rect source, uint packedColor)
    {
        var origin = Vector2.Transform(new(area.X, area.Top), toWorld);
        var right = new Vector2(toWorld.M11, toWorld.M12) * area.Width;
        var down = new Vector2(toWorld.M21, toWorld.M22) * -area.Height;
        var (center, size) = (origin + (right + down) / 2, Vector2.Abs(right) + Vector2.Abs(down));
        if (View is { } view && !Overlaps(view, center, size)) return;
        var clipping = Clipping;
        if (clipping is { Mask: { } mask, Side: ClippingSide.Inside } && mask.HoldsAll(center, size)) Clipping = default;
        var corners = Reserve(texture, 4);
        Clipping = clipping;
        corners[0] = new(origin, packedColor, new(source.X, source.Y));
        corners[1] = new(origin + right, packedColor, new(source.Right, source.Y));
        corners[2] = new(origin + down, packedColor, new(source.X, source.Top));
        corners[3] = new(origin + right + down, packedColor, new(source.Right, source.Top));
    }

    /// <summary>Draws a triangle of a mesh. The corners are in the thing's own coordinates, in any order, and have packed colors.</summary>
    /// <param name="toWorld">Transforms from the thing's own coordinates to the world's.</param>
    public void Triangle(Texture texture, in Matrix3x2 toWorld, in Corner one, in Corner two, in Corner three)
    {
        var (a, b, c) = (Vector2.Transform(one.Place, toWorld), Vector2.Transform(two.Place, toWorld), Vector2.Transform(three.Place, toWorld));
        var (from, to) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
        if (View is { } view && !Overlaps(view, (from + to) / 2, to - from)) return;
        var corners = Reserve(texture, 4);
        corners[0] = one with { Place = a };
        corners[1] = two with { Place = b };
        corners[2] = corners[3] = three with { Place = c }; // the third corner counts twice, because the painter only draws quads
    }

    /// <summary>Copies all quads of another painter, but limits them to this painter's <see cref="Clipping"/>.</summary>
    internal void CopyFrom(Painter other)
    {
        foreach (ref readonly var batch in other.Batches)
            other.Corners.Slice(batch.Start, batch.Count).CopyTo(Reserve(batch.Texture, batch.Count));
    }

    internal void Begin()
    {
        _batches.Clear();
        _count = 0;
        _batch = default;
        _mask = null;
    }

    internal void End() => CloseBatch();

    private static bool Overlaps(in Rect view, Vector2 center, Vector2 size)
    {
        var distance = 2 * Vector2.Abs(center - view.Center);
        return distance.X < view.Width + size.X && distance.Y < view.Height + size.Y;
    }

    private Span<Corner> Reserve(Texture texture, int corners)
    {
        if (Clipping.Mask is { } mask && mask != _mask) DrawMask(mask);
        if (_batch.Texture != texture || _batch.Clipping != Clipping)
        {
            CloseBatch();
            _batch = new(texture, Clipping, false, _count, 0);
        }
        while (_count + corners > _corners.Length) Array.Resize(ref _corners, _corners.Length * 2);
        _count += corners;
        return _corners.AsSpan(_count - corners, corners);
    }

    // The graphics card holds one mask at a time, so a mask is drawn again whenever another one was used in between.
    private void DrawMask(Mask mask)
    {
        var clipping = Clipping;
        var view = View;
        (_mask, Clipping, View) = (mask, default, null); // masks are drawn completely, even outside the view
        for (var part = mask; part is not null; part = part.Next)
        {
            if (part != mask && !part.IsLive) continue;
            CloseBatch();
            _batch = new(part.Shape.Texture, default, true, _count, 0);
            part.Draw(this);
        }
        CloseBatch();
        _batch = new() { Start = _count };
        (Clipping, View) = (clipping, view);
    }

    private void CloseBatch()
    {
        if (_count > _batch.Start) _batches.Add(_batch with { Count = _count - _batch.Start });
    }
}

/// <summary>A vertex, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Corner(Vector2 Place, uint Color, Vector2 Source);

/// <summary>Consecutive quads that are drawn in one call.</summary>
/// <param name="Clipping">Which side of the mask that was drawn last is visible.</param>
/// <param name="IsMask">The quads are invisible. Together with mask batches right before, they form the mask for the batches that follow.</param>
/// <param name="Start">Index of the first corner.</param>
public readonly record struct Batch(Texture Texture, Clipping Clipping, bool IsMask, int Start, int Count);
