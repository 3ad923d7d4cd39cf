using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// The rectangle of a thing of the interface, in canvas units with y up. It hangs on two anchors in the parent's box;
/// where these differ, it stretches with the parent. The thing's place is the pivot, about which it turns and grows.
/// </summary>
public sealed class Box : Trait
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 _anchorMin = Middle;
    private Vector2 _anchorMax = Middle;
    private Vector2 _pivot = Middle;
    private Vector2 _anchor; // the point of the parent that the offset counts from
    private Vector2 _offset; // only until the box belongs to a thing: from then on the thing's place tells
    private Vector2 _added; // size beyond what lies between the anchors

    /// <param name="width">In canvas units.</param>
    /// <param name="height">In canvas units.</param>
    /// <param name="x">From the middle of the parent to the right.</param>
    /// <param name="y">From the middle of the parent upwards.</param>
    public Box(float width, float height, float x = 0, float y = 0)
    {
        _added = new(width, height);
        _offset = new(x, y);
        Fit();
    }

    /// <summary>In shares of the parent's size, from its lower left.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set { _anchorMin = value; Fit(); }
    }

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set { _anchorMax = value; Fit(); }
    }

    /// <summary>In shares of the own size, from the lower left. Changing it leaves the rectangle where it is.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            Offset += (value - _pivot) * _added;
            _pivot = value;
            Fit();
        }
    }

    /// <summary>From the anchors to the pivot. Unlike the position it stays when the parent's size changes.</summary>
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
            _added += value - Rect.Size;
            Fit();
        }
    }

    /// <summary>In the thing's own coordinates.</summary>
    public Rect Rect { get; private set; }

    /// <summary>Places the children, where this isn't left to their anchors.</summary>
    internal Arrangement? Arrangement { get; set; }

    /// <summary>As large as the parent, but for a margin all around.</summary>
    public static Box Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    /// <summary>As large as the parent, but for these distances from its edges.</summary>
    public static Box Fill(float left, float bottom, float right, float top) =>
        new(-left - right, -bottom - top, (left - right) / 2, (bottom - top) / 2)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
        };

    /// <summary>Covers the screen, whatever the window's shape, when the parent does so: for curtains and what takes all touches.</summary>
    public static Box Everywhere() => new(8 * Canvas.Width, 4 * Canvas.Height);

    // At an edge or a corner of the parent. There x and y lead inwards; along an edge they lead to the right or up.

    public static Box Top(float width, float height, float x = 0, float y = 0) => At(0.5f, 1, width, height, x, y);

    public static Box Bottom(float width, float height, float x = 0, float y = 0) => At(0.5f, 0, width, height, x, y);

    public static Box Left(float width, float height, float x = 0, float y = 0) => At(0, 0.5f, width, height, x, y);

    public static Box Right(float width, float height, float x = 0, float y = 0) => At(1, 0.5f, width, height, x, y);

    public static Box TopLeft(float width, float height, float x = 0, float y = 0) => At(0, 1, width, height, x, y);

    public static Box TopRight(float width, float height, float x = 0, float y = 0) => At(1, 1, width, height, x, y);

    public static Box BottomLeft(float width, float height, float x = 0, float y = 0) => At(0, 0, width, height, x, y);

    public static Box BottomRight(float width, float height, float x = 0, float y = 0) => At(1, 0, width, height, x, y);

    /// <param name="point">In the world.</param>
    public bool Covers(Vector2 point) => !Thing.IsScaledAway && Rect.Contains(Thing.FromWorld(point));

    /// <summary>Follows the parent's box and the own settings.</summary>
    /// <param name="keepsPlace">Whether the thing stays where it is, as when it changes its parent on the spot.</param>
    internal void Fit(bool keepsPlace = false)
    {
        var parent = HasThing && Thing.Parent?.Box is { } box ? box.Rect : default;
        var anchor = new Vector2(parent.X, parent.Y) + parent.Size * Vector2.Lerp(_anchorMin, _anchorMax, _pivot);
        if (HasThing && !keepsPlace) Thing.Position += anchor - _anchor;
        _anchor = anchor;

        var size = parent.Size * (_anchorMax - _anchorMin) + _added;
        var rect = new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        if (rect == Rect) return;
        Rect = rect;
        if (!HasThing) return;
        foreach (var child in Thing.Children) child.Box?.Fit();
        Arrangement?.Unsettle();
        Thing.Parent?.Box?.Arrangement?.Unsettle();
    }

    private protected override void OnJoined()
    {
        if (Thing.Box is not null) throw new InvalidOperationException($"{Thing} has a box: name it before what it shows.");
        Thing.Box = this;
        Thing.Position += _offset;
        Fit();
        foreach (var child in Thing.Children) child.Box?.Fit();
    }

    private static Box At(float anchorX, float anchorY, float width, float height, float x, float y)
    {
        var anchor = new Vector2(anchorX, anchorY);
        var inwards = Vector2.One - 2 * anchor; // 0 along an edge
        var offset = new Vector2(
            inwards.X == 0 ? x : inwards.X * (x + width / 2),
            inwards.Y == 0 ? y : inwards.Y * (y + height / 2));
        return new(width, height, offset.X, offset.Y) { AnchorMin = anchor, AnchorMax = anchor };
    }
}
