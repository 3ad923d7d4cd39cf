using Coppermere.OldToolkit;
using VelModule.Core;

namespace VelModule.SpriteRoot;

/// <summary>
/// Thin scroll bar that creates itself at the right edge of the view. It is visible while its list moves, and shrinks while
/// the list is dragged beyond an end.
/// </summary>
public sealed class UIScrollbarExt : UIScrollbar
{
    private const float WidthMillimeters = 0.5f;
    private const float ScrollbarOffsetMuliple = 0.05f; // margin at the end of the thumb, as a share of its length
    private const float MinThumbShare = 0.1f; // minimum length of the thumb, relative to the track
    private const float Slack = 0.0001f;
    private const float ShownAlpha = 0.5f;

    private readonly MeshHolder _center = new(Mesh.Square);
    private readonly MeshHolder _top = new(Mesh.Square);
    private readonly MeshHolder _bottom = new(Mesh.Square);
    private Thing? _pivot;
    private float _width;
    private float _length; // length of the thumb's middle part while the thumb isn't shrunk

    /// <summary>Width in world units; 0 until a camera is found.</summary>
    public float ScrollbarWidth
    {
        get
        {
            if (_width > 0) return _width;
            return Thing.FindCameraForObject() is { } camera ? _width = TWTool.ConvertMillimeterToWorldLength(camera, WidthMillimeters) : 0;
        }
    }

    /// <summary>Length of the thumb as it is drawn.</summary>
    public float ThumbImgLength => _center.Thing.Scale.Y;

    public void InitScrollBar(float visibleLength, float contentLength)
    {
        SetBarData(visibleLength, contentLength);
        CreateThumb();
    }

    public void UpdateScrollBar(float visibleLength, float contentLength)
    {
        SetBarData(visibleLength, contentLength);
        UpdateScrollBarAppearance();
    }

    public void SetBarData(float visibleLength, float contentLength)
    {
        ScrollBarLength = visibleLength;
        ThumbLength = contentLength == 0 ? 0 : visibleLength * visibleLength / contentLength;
        var view = (Thing.FindCameraForObject() ?? Camera.Main).View;
        Thing.WorldPosition = new(view.Right - 2 * ScrollbarWidth, view.Y);
        Thing.Position = Thing.Position with { Y = 0 };
        _length = Math.Max(MinThumbShare * ScrollBarLength, ThumbLength) * (1 - ScrollbarOffsetMuliple);
    }

    /// <summary>Does nothing if there is a thumb already.</summary>
    public void CreateThumb()
    {
        if (Thing.Children.Count > 0) return;
        _pivot = new("Pivot") { new Thing("Center", _center), new Thing("Top", _top), new Thing("Bottom", _bottom) };
        ThumbTransform = new("Thumb") { _pivot };
        Thing.Add(ThumbTransform);
        Show(0);
        UpdateScrollBarAppearance();
    }

    public void UpdateScrollBarAppearance() => Draw(_length, 0);

    /// <param name="overshoot">Distance by which the list is dragged beyond an end, as a share of its scroll range; negative at the start.</param>
    public void ResizeThumb(float overshoot)
    {
        var length = _length - Math.Abs(overshoot) * ScrollBarLength / ThumbLength;
        Draw(length, -Math.Sign(overshoot) * (_length - length) / 2);
    }

    public void AnimateShow() => Fade(ShownAlpha, 0.2f);

    public void AnimateHide() => Fade(0, 0.3f).After(0.35f);

    protected override void OnUpdate()
    {
        if (RawPercent < -Slack) ResizeThumb(RawPercent);
        else if (RawPercent > 1 + Slack) ResizeThumb(RawPercent - 1);
    }

    private void Draw(float length, float shift)
    {
        if (_pivot is null) return;
        _center.Thing.Scale = new(ScrollbarWidth, length);
        _top.Thing.Scale = _bottom.Thing.Scale = new(ScrollbarWidth);
        _top.Thing.Position = new(0, length / 2);
        _bottom.Thing.Position = new(0, -length / 2);
        _pivot.Position = new(0, -(1 + ScrollbarOffsetMuliple) * _length / 2 + shift);
    }

    private Motion Fade(float alpha, float seconds)
    {
        World.Motions.Stop(this); // otherwise an earlier, delayed fade could hide the bar during the next swipe
        return Thing.Run(_center.Tint.A, alpha, seconds, Show).With(Ease.Linear).Tagged(this);
    }

    private void Show(float alpha) => _center.Tint = _top.Tint = _bottom.Tint = Color.Black.WithAlpha(alpha);
}
