using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Position of a thing: x to the right, y up, angles in degrees counterclockwise.</summary>
public sealed partial class Thing
{
    private Vector2 _position;
    private Vector2 _scale = Vector2.One;
    private float _angle;
    private float _depth;
    private Vector2 _contentOffset;
    private Matrix3x2 _toWorld;
    private bool _toWorldIsKnown;

    public Vector2 Position
    {
        get => _position;
        set { if (_position != value) { _position = value; PlaceChanged(); } }
    }

    /// <summary>Negative values mirror the thing, 0 hides it.</summary>
    public Vector2 Scale
    {
        get => _scale;
        set { if (_scale != value) { _scale = value; PlaceChanged(); } }
    }

    public float Angle
    {
        get => _angle;
        set { if (_angle != value) { _angle = value; PlaceChanged(); } }
    }

    /// <summary>Moves all children, but not what the thing itself draws.</summary>
    public Vector2 ContentOffset
    {
        get => _contentOffset;
        set { if (_contentOffset != value) { _contentOffset = value; PlaceChanged(); } }
    }

    /// <summary>Distance behind the parent. Decides what covers what if the sorting order is the same.</summary>
    public float Depth
    {
        get => _depth;
        set { if (_depth != value) { _depth = value; OrderChanged(); } }
    }

    public float WorldDepth => _depth + (Parent?.WorldDepth ?? 0);

    /// <summary>Changes whenever the thing or one of its parents moves, so that results can be cached.</summary>
    public int PlaceVersion { get; private set; }

    public Matrix3x2 ToWorld
    {
        get
        {
            if (_toWorldIsKnown) return _toWorld;
            var (sin, cos) = _angle == 0 ? (0f, 1f) : MathF.SinCos(_angle * (MathF.PI / 180));
            var place = Parent is null ? _position : _position + Parent._contentOffset;
            _toWorld = new(cos * _scale.X, sin * _scale.X, -sin * _scale.Y, cos * _scale.Y, place.X, place.Y);
            if (Parent is not null) _toWorld *= Parent.ToWorld;
            _toWorldIsKnown = true;
            return _toWorld;
        }
    }

    public Vector2 WorldPosition
    {
        get => ToWorld.Translation;
        set => Position = Parent is null ? value : Parent.FromWorld(value) - Parent._contentOffset;
    }

    public float WorldAngle
    {
        get => Parent is null ? _angle : Parent.WorldAngle + (Parent.IsMirrored ? -_angle : _angle);
        set => Angle = Parent is null ? value : Parent.IsMirrored ? Parent.WorldAngle - value : value - Parent.WorldAngle;
    }

    /// <summary>Product of the scales of this thing and its parents. Inexact if a rotated thing has a parent with unequal scales.</summary>
    public Vector2 WorldScale => Parent is null ? _scale : Parent.WorldScale * _scale;

    /// <summary>The thing is invisible, because it or one of its parents has a scale of 0.</summary>
    internal bool HasZeroScale => ToWorld.GetDeterminant() == 0;

    private bool IsMirrored => ToWorld.GetDeterminant() < 0;

    public Vector2 PointToWorld(Vector2 local) => Vector2.Transform(local, ToWorld);

    /// <summary>Converts a point from world coordinates to the thing's own. Returns the thing's center if its scale is 0.</summary>
    public Vector2 FromWorld(Vector2 point) =>
        Matrix3x2.Invert(ToWorld, out var fromWorld) ? Vector2.Transform(point, fromWorld) : Vector2.Zero;

    private void KeepPlaceUnder(Thing? parent)
    {
        var position = WorldPosition;
        var angle = WorldAngle;
        var scale = WorldScale;
        var depth = WorldDepth;
        if (parent is null)
        {
            _position = position;
            _angle = angle;
            _scale = scale;
            _depth = depth;
            return;
        }
        var parentScale = parent.WorldScale;
        _position = parent.FromWorld(position) - parent._contentOffset;
        _angle = parent.IsMirrored ? parent.WorldAngle - angle : angle - parent.WorldAngle;
        _scale = new(parentScale.X == 0 ? _scale.X : scale.X / parentScale.X, parentScale.Y == 0 ? _scale.Y : scale.Y / parentScale.Y);
        _depth = depth - parent.WorldDepth;
    }

    private void PlaceChanged()
    {
        PlaceVersion++;
        _toWorldIsKnown = false;
        foreach (var child in _children) child.PlaceChanged();
    }
}
