using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// The rectangle of an interface element, in canvas units with y up. It is attached to two anchors in the parent's box, and
/// stretches with the parent where they differ. The thing's position is the pivot, the center of rotation and scaling.
/// </summary>
public sealed class Box : Trait
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 _anchorMin = Middle;
    private Vector2 _anchorMax = Middle;
    private Vector2 _pivot = Middle;
    private Vector2 _anchor; // point in the parent from which the offset is measured
    private Vector2 _offset; // used until the box has a thing, whose position then replaces it
    private Vector2 _extraSize; // added to the distance between the anchors

    /// <param name="x">Distance to the right of the parent's center.</param>
    /// <param name="y">Distance above the parent's center.</param>
    public Box(float width, float height, float x = 0, float y = 0)
    {
        _extraSize = new(width, height);
        _offset = new(x, y);
        Fit();
    }

    /// <summary>Lower left anchor, as a share of the parent's size.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set { _anchorMin = value; Fit(); }
    }

    /// <summary>Upper right anchor, as a share of the parent's size.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set { _anchorMax = value; Fit(); }
    }

    /// <summary>Center of rotation and scaling, as a share of the box's size from its lower left corner. Changing it doesn't move the rectangle.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            Offset += (value - _pivot) * _extraSize;
            _pivot = value;
            Fit();
        }
    }

    /// <summary>Distance from the anchors to the pivot. Unlike the position, it doesn't change with the parent's size.</summary>
    public Vector2 Offset
    {
        get => HasThing ? Thing.Position - _anchor : _offset;
        set
        {
            if (HasThing) Thing.Position = _anchor + value;
            else _offset = value;
        }
    }

    public Vector2 Size
    {
        get => Rect.Size;
        set
        {
            if (value == Rect.Size) return;
            _extraSize += value - Rect.Size;
            Fit();
        }
    }

    /// <summary>Area of the box in the thing's own coordinates.</summary>
    public Rect Rect { get; private set; }

    /// <summary>Lays out the children; null if their anchors do that.</summary>
    internal Arrangement? Arrangement { get; set; }

    public static Box Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    public static Box Fill(float left, float bottom, float right, float top) =>
        new(-left - right, -bottom - top, (left - right) / 2, (bottom - top) / 2)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
        };

    /// <summary>Creates a box that covers the screen in any window, for dark backgrounds and for blocking touches.</summary>
    public static Box Everywhere() => new(8 * Canvas.Width, 4 * Canvas.Height);

    // Boxes attached to an edge or a corner of the parent. x and y are distances inwards; along an edge, distances to the right or up.

    public static Box Top(float width, float height, float x = 0, float y = 0) => At(0.5f, 1, width, height, x, y);

    public static Box Bottom(float width, float height, float x = 0, float y = 0) => At(0.5f, 0, width, height, x, y);

    public static Box Left(float width, float height, float x = 0, float y = 0) => At(0, 0.5f, width, height, x, y);

    public static Box Right(float width, float height, float x = 0, float y = 0) => At(1, 0.5f, width, height, x, y);

    public static Box TopLeft(float width, float height, float x = 0, float y = 0) => At(0, 1, width, height, x, y);

    public static Box TopRight(float width, float height, float x = 0, float y = 0) => At(1, 1, width, height, x, y);

    public static Box BottomLeft(float width, float height, float x = 0, float y = 0) => At(0, 0, width, height, x, y);

    public static Box BottomRight(float width, float height, float x = 0, float y = 0) => At(1, 0, width, height, x, y);

    /// <param name="point">In world coordinates.</param>
    public bool Covers(Vector2 point) => !Thing.HasZeroScale && Rect.Contains(Thing.FromWorld(point));

    /// <summary>Recalculates the rectangle from the parent's box and the box's own settings.</summary>
    /// <param name="keepsPlace">Whether the thing keeps its position, as when it changes its parent without moving on the screen.</param>
    internal void Fit(bool keepsPlace = false)
    {
        var parent = HasThing && Thing.Parent?.Box is { } box ? box.Rect : default;
        var anchor = new Vector2(parent.X, parent.Y) + parent.Size * Vector2.Lerp(_anchorMin, _anchorMax, _pivot);
        if (HasThing && !keepsPlace) Thing.Position += anchor - _anchor;
        _anchor = anchor;

        var size = parent.Size * (_anchorMax - _anchorMin) + _extraSize;
        var rect = new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        if (rect == Rect) return;
        Rect = rect;
        if (!HasThing) return;
        foreach (var child in Thing.Children) child.Box?.Fit();
        Arrangement?.ScheduleLayout();
        Thing.Parent?.Box?.Arrangement?.ScheduleLayout();
    }

    private protected override void OnJoined()
    {
        if (Thing.Box is not null) throw new InvalidOperationException($"{Thing} has a box already. Add a thing's own box before its images.");
        Thing.Box = this;
        Thing.Position += _offset;
        Fit();
        foreach (var child in Thing.Children) child.Box?.Fit();
    }

    private static Box At(float anchorX, float anchorY, float width, float height, float x, float y)
    {
        var anchor = new Vector2(anchorX, anchorY);
        var inwards = Vector2.One - 2 * anchor; // direction away from the anchor's edge; 0 for an anchor in the middle
        var offset = new Vector2(
            inwards.X == 0 ? x : inwards.X * (x + width / 2),
            inwards.Y == 0 ? y : inwards.Y * (y + height / 2));
        return new(width, height, offset.X, offset.Y) { AnchorMin = anchor, AnchorMax = anchor };
    }
}
