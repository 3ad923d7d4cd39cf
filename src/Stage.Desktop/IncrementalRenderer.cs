using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Draws frames to the screen, but only what has changed: nothing at all, a few parts, or everything above an unchanged
/// background. A still screen costs almost nothing, even without a graphics card.
/// </summary>
public sealed class IncrementalRenderer : IDisposable
{
    private const int MaxParts = 16;
    private const int Edge = 2; // pixels added around each part, because edges are soft
    private const int AllCorners = int.MaxValue; // number of corners that stands for the whole frame
    private const int FramesToObserve = 12; // frames to observe before choosing a background; moving scenery changes only in every tenth frame
    private const float MaxChange = 0.3f; // share of the screen that may change; after larger changes, the whole frame is drawn instead of copying the rest
    private const float MaxChangeWithoutCopying = 0.9f; // like MaxChange, but for windows that keep the last frame, so that the rest doesn't have to be copied

    /// <summary>
    /// Names of software renderers, used without a graphics card. They keep the last frame in the window, so drawing can continue on it.
    /// A graphics card may alternate between several buffers.
    /// </summary>
    private static readonly string[] Software = ["llvmpipe", "softpipe"];

    private readonly GraphicsDevice _device;
    private readonly Microsoft.Xna.Framework.Color _backdrop;
    private readonly QuadRenderer _renderer;
    private readonly SpriteBatch _copier;
    private readonly Texture2D _white;
    private readonly List<Rect> _changes = [];
    private readonly List<Rectangle> _parts = [];
    private RenderTarget2D? _smallPicture; // used if the game is drawn with fewer pixels than the window has
    private RenderTarget2D? _keptPicture;
    private int _keptCorners; // how many corners (vertices) of the last frame _keptPicture contains, counted from the background
    private CanvasFit _lastFit;
    private bool _hasFewChanges;
    private int _unchangedCorners; // number of corners before the first one that has changed
    private int _usefulCorners; // number of corners (vertices) in the last frame that a kept picture could have replaced
    private int _backgroundCorners; // number of corners that a kept picture could have replaced in all recent frames
    private int _framesObserved;

    /// <param name="backdrop">Color where nothing is drawn.</param>
    public IncrementalRenderer(GraphicsDevice device, Microsoft.Xna.Framework.Color backdrop)
    {
        (_device, _backdrop) = (device, backdrop);
        (_renderer, _copier, _white) = (new(device), new(device), new(device, 1, 1));
        _white.SetData([Microsoft.Xna.Framework.Color.White]);
        WindowKeepsLastFrame = Software.Any(GraphicsAdapter.DefaultAdapter.Description.Contains) && KeepsContents(backdrop);
    }

    /// <summary>The window still contains the last frame when the next one is drawn.</summary>
    public bool WindowKeepsLastFrame { get; }

    private Rectangle Window => new(0, 0, _device.PresentationParameters.BackBufferWidth, _device.PresentationParameters.BackBufferHeight);

    /// <summary>Handler for the settings of a device. Keeps the window's contents while something else is drawn.</summary>
    public static void PreserveWindowContents(object? sender, PreparingDeviceSettingsEventArgs settings) =>
        settings.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;

    /// <summary>See <see cref="QuadRenderer.Preload"/>.</summary>
    public void Preload(Pictures pictures, CanvasFit fit)
    {
        _renderer.Zoom = fit.Zoom;
        _renderer.Preload(pictures);
    }

    /// <inheritdoc cref="GpuTextures.ReleaseAll"/>
    public void ReleaseTextures() => _renderer.ReleaseTextures();

    /// <summary>Makes the next frame draw everything, because the window's contents are unknown.</summary>
    public void Invalidate() => _lastFit = default;

    /// <summary>Finds out what has to be drawn for a finished frame. Returns false if nothing has to be drawn.</summary>
    public bool HasChanged(Painter painter, CanvasFit fit)
    {
        _changes.Clear();
        _parts.Clear();
        _hasFewChanges = fit == _lastFit && _renderer.TryCompare(painter, _changes);
        _unchangedCorners = fit == _lastFit ? _renderer.UnchangedCorners : 0;
        for (var i = 0; i < _changes.Count && _parts.Count <= MaxParts; i++)
            if (ToPixels(_changes[i], fit) is { IsEmpty: false } part) Add(part);
        if (_hasFewChanges && _parts.Count == 0) return _renderer.NeedsRedraw;
        _hasFewChanges &= _parts.Count <= MaxParts
            && _parts.Sum(part => part.Width * part.Height) < (WindowKeepsLastFrame ? MaxChangeWithoutCopying : MaxChange) * fit.ScreenWidth * fit.ScreenHeight;
        return true;
    }

    /// <summary>Draws the changes found by <see cref="HasChanged"/>.</summary>
    public void Draw(Painter painter, CanvasFit fit)
    {
        var frameArea = new Rectangle(0, 0, fit.ScreenWidth, fit.ScreenHeight);
        _lastFit = fit;
        _renderer.UploadFrame(painter);
        if (frameArea != Window)
        {
            Stretch(fit, frameArea);
            return;
        }
        if (WindowKeepsLastFrame)
        {
            DrawOverLast(fit, frameArea);
            return;
        }
        Keep(fit, frameArea);
        _device.Viewport = new(frameArea); // the last frame may have limited the viewport to a small part
        if (_keptCorners > 0) Copy(_keptPicture!, frameArea, Microsoft.Xna.Framework.Color.White);
        if (_keptCorners < AllCorners) Draw(fit, frameArea, from: _keptCorners);
    }

    public void Dispose()
    {
        _smallPicture?.Dispose();
        _keptPicture?.Dispose();
        _copier.Dispose();
        _white.Dispose();
        _renderer.Dispose();
    }

    // Shows one color and reads it back. The color is gone if the window alternates between several buffers.
    private bool KeepsContents(Microsoft.Xna.Framework.Color color)
    {
        _device.Clear(color);
        _device.Present();
        var pixel = new Microsoft.Xna.Framework.Color[1];
        _device.GetBackBufferData(new Rectangle(0, 0, 1, 1), pixel, 0, 1);
        return pixel[0] == color;
    }

    // In each changed part of the window, copies the kept background and draws only what is above it.
    private void DrawOverLast(CanvasFit fit, Rectangle frameArea)
    {
        KeepBackground(fit, frameArea);
        if (!_hasFewChanges)
        {
            _parts.Clear();
            _parts.Add(frameArea);
        }
        foreach (var part in _parts)
        {
            _device.Viewport = new(part);
            if (_keptCorners > 0) Copy(_keptPicture!, new(0, 0, part.Width, part.Height), Microsoft.Xna.Framework.Color.White, from: part);
            Draw(fit, part, from: _keptCorners);
        }
    }

    private void KeepBackground(CanvasFit fit, Rectangle frameArea)
    {
        if (_keptCorners > _unchangedCorners || _keptPicture?.Bounds != frameArea) _keptCorners = 0;
        _backgroundCorners = Math.Min(_backgroundCorners, Math.Min(_unchangedCorners, _renderer.UnmaskedCorners));
        if (++_framesObserved < FramesToObserve) return;
        if (_backgroundCorners > 2 * _keptCorners) // a slightly larger background isn't worth it
        {
            if (_keptPicture?.Bounds != frameArea)
            {
                _keptPicture?.Dispose();
                _keptPicture = Snapshot.NewTarget(_device, frameArea.Width, frameArea.Height, hasMasks: false);
            }
            _device.SetRenderTarget(_keptPicture);
            Draw(fit, frameArea, to: _backgroundCorners);
            _device.SetRenderTarget(null);
            _keptCorners = _backgroundCorners;
        }
        (_backgroundCorners, _framesObserved) = (AllCorners, 0);
    }

    // Keeps a picture of what this frame and the last one could have copied instead of drawing: all of it, or everything behind the first moving thing.
    private void Keep(CanvasFit fit, Rectangle frameArea)
    {
        var (useful, background) = (_usefulCorners, _backgroundCorners);
        _usefulCorners = _hasFewChanges ? AllCorners : _unchangedCorners;
        _backgroundCorners = Math.Min(_usefulCorners, useful);
        if (_backgroundCorners < AllCorners) _backgroundCorners = Math.Min(_backgroundCorners, _unchangedCorners);
        if (_keptPicture?.Bounds != frameArea)
        {
            _keptPicture?.Dispose();
            _keptPicture = Snapshot.NewTarget(_device, frameArea.Width, frameArea.Height);
            _keptCorners = 0;
        }
        if (_backgroundCorners == 0 || _backgroundCorners != background)
        {
            if (_keptCorners > _unchangedCorners) _keptCorners = 0;
            return;
        }

        _device.SetRenderTarget(_keptPicture);
        if (_keptCorners != _backgroundCorners) Draw(fit, frameArea, to: _backgroundCorners);
        else if (_backgroundCorners == AllCorners) foreach (var part in _parts) Draw(fit, part);
        _device.SetRenderTarget(null);
        _keptCorners = _backgroundCorners;
    }

    // Draws the changes into the last low-resolution frame, and stretches that to the window.
    private void Stretch(CanvasFit fit, Rectangle frameArea)
    {
        var hasLastFrame = _smallPicture?.Bounds == frameArea;
        if (!hasLastFrame)
        {
            _smallPicture?.Dispose();
            _smallPicture = Snapshot.NewTarget(_device, frameArea.Width, frameArea.Height);
        }
        _device.SetRenderTarget(_smallPicture);
        if (hasLastFrame && _hasFewChanges) foreach (var part in _parts) Draw(fit, part);
        else Draw(fit, frameArea);
        _device.SetRenderTarget(null);
        Copy(_smallPicture!, Window, Microsoft.Xna.Framework.Color.White, SamplerState.LinearClamp);
    }

    private void Draw(CanvasFit fit, Rectangle part, int from = 0, int to = AllCorners)
    {
        _device.Viewport = new(part);
        if (from == 0) Copy(_white, new(0, 0, part.Width, part.Height), _backdrop); // not with Clear, which would erase the whole window
        var middle = new System.Numerics.Vector2(fit.ScreenWidth / 2f - part.X, fit.ScreenHeight / 2f - part.Y);
        _renderer.DrawPart(fit.PixelsPerWorldUnit, middle, from, to);
    }

    private void Copy(Texture2D texture, Rectangle target, Microsoft.Xna.Framework.Color tint, SamplerState? sampler = null, Rectangle? from = null)
    {
        _copier.Begin(SpriteSortMode.Immediate, BlendState.Opaque, sampler ?? SamplerState.PointClamp, DepthStencilState.None);
        _copier.Draw(texture, target, from, tint);
        _copier.End();
    }

    // Adds a part of the screen that has to be drawn again. Merges parts that overlap.
    private void Add(Rectangle part)
    {
        for (var i = 0; i < _parts.Count; i++)
        {
            if (!_parts[i].Intersects(part)) continue;
            part = Rectangle.Union(_parts[i], part);
            _parts.RemoveAt(i);
            i = -1;
        }

        _parts.Add(part);
    }

    private static Rectangle ToPixels(in Rect area, CanvasFit fit)
    {
        var (left, top) = (fit.ScreenWidth / 2f + area.X * fit.PixelsPerWorldUnit, fit.ScreenHeight / 2f - area.Top * fit.PixelsPerWorldUnit);
        var (width, height) = (area.Width * fit.PixelsPerWorldUnit, area.Height * fit.PixelsPerWorldUnit);
        var pixels = new Rectangle((int)left - Edge, (int)top - Edge, (int)width + 2 * Edge + 1, (int)height + 2 * Edge + 1);
        return Rectangle.Intersect(pixels, new(0, 0, fit.ScreenWidth, fit.ScreenHeight));
    }
}
