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
    private const int Whole = int.MaxValue; // all corners of a frame
    private const int FramesToObserve = 12; // frames to observe before choosing a background; scenery moves in every tenth
    private const float MostOfScreen = 0.3f; // share of the screen; for larger changes, copying the rest isn't worth it
    private const float MostOfWindow = 0.9f; // the same if nothing has to be copied

    /// <summary>
    /// Software renderers, used without a graphics card. They keep the last frame in the window, so drawing can continue on it.
    /// A graphics card may alternate between several buffers.
    /// </summary>
    private static readonly string[] Software = ["llvmpipe", "softpipe"];

    private readonly GraphicsDevice _device;
    private readonly Microsoft.Xna.Framework.Color _backdrop;
    private readonly QuadRenderer _renderer;
    private readonly SpriteBatch _copier;
    private readonly Texture2D _plain;
    private readonly List<Rect> _changes = [];
    private readonly List<Rectangle> _parts = [];
    private RenderTarget2D? _small; // used if the game is drawn with fewer pixels than the window has
    private RenderTarget2D? _kept;
    private int _keptTo; // number of corners of the last frame that are drawn in _kept
    private CanvasFit _shown;
    private bool _hasFewChanges;
    private int _unchanged; // corners before the first one that has changed
    private int _useful; // corners that would have been worth keeping for the last frame
    private int _background; // corners that were worth keeping in all recent frames
    private int _framesObserved;

    /// <param name="backdrop">Color where nothing is drawn.</param>
    public IncrementalRenderer(GraphicsDevice device, Microsoft.Xna.Framework.Color backdrop)
    {
        (_device, _backdrop) = (device, backdrop);
        (_renderer, _copier, _plain) = (new(device), new(device), new(device, 1, 1));
        _plain.SetData([Microsoft.Xna.Framework.Color.White]);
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

    /// <summary>Makes the next frame draw everything, because the window's contents are unknown.</summary>
    public void Invalidate() => _shown = default;

    /// <summary>Finds out what has to be drawn for a finished frame. Returns false if nothing has to be drawn.</summary>
    public bool HasChanged(Painter painter, CanvasFit fit)
    {
        _changes.Clear();
        _parts.Clear();
        _hasFewChanges = fit == _shown && _renderer.TryCompare(painter, _changes);
        _unchanged = fit == _shown ? _renderer.UnchangedCorners : 0;
        for (var i = 0; i < _changes.Count && _parts.Count <= MaxParts; i++)
            if (ToPixels(_changes[i], fit) is { IsEmpty: false } part) Add(part);
        if (_hasFewChanges && _parts.Count == 0) return _renderer.NeedsRedraw;
        _hasFewChanges &= _parts.Count <= MaxParts
            && _parts.Sum(part => part.Width * part.Height) < (WindowKeepsLastFrame ? MostOfWindow : MostOfScreen) * fit.ScreenWidth * fit.ScreenHeight;
        return true;
    }

    /// <summary>Draws the changes found by <see cref="HasChanged"/>.</summary>
    public void Draw(Painter painter, CanvasFit fit)
    {
        var all = new Rectangle(0, 0, fit.ScreenWidth, fit.ScreenHeight);
        _shown = fit;
        _renderer.UploadFrame(painter);
        if (all != Window)
        {
            Stretch(fit, all);
            return;
        }
        if (WindowKeepsLastFrame)
        {
            DrawOverLast(fit, all);
            return;
        }
        Keep(fit, all);
        _device.Viewport = new(all); // the last frame may have set it to a single part
        if (_keptTo > 0) Copy(_kept!, all, Microsoft.Xna.Framework.Color.White);
        if (_keptTo < Whole) Draw(fit, all, from: _keptTo);
    }

    public void Dispose()
    {
        _small?.Dispose();
        _kept?.Dispose();
        _copier.Dispose();
        _plain.Dispose();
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

    // Copies the background below everything that moves, and draws only the rest.
    private void DrawOverLast(CanvasFit fit, Rectangle all)
    {
        KeepBackground(fit, all);
        if (!_hasFewChanges)
        {
            _parts.Clear();
            _parts.Add(all);
        }
        foreach (var part in _parts)
        {
            _device.Viewport = new(part);
            if (_keptTo > 0) Copy(_kept!, new(0, 0, part.Width, part.Height), Microsoft.Xna.Framework.Color.White, from: part);
            Draw(fit, part, from: _keptTo);
        }
    }

    private void KeepBackground(CanvasFit fit, Rectangle all)
    {
        if (_keptTo > _unchanged || _kept?.Bounds != all) _keptTo = 0;
        _background = Math.Min(_background, Math.Min(_unchanged, _renderer.UnmaskedCorners));
        if (++_framesObserved < FramesToObserve) return;
        if (_background > 2 * _keptTo) // a slightly larger background isn't worth it
        {
            if (_kept?.Bounds != all)
            {
                _kept?.Dispose();
                _kept = Snapshot.NewTarget(_device, all.Width, all.Height, hasMasks: false);
            }
            _device.SetRenderTarget(_kept);
            Draw(fit, all, to: _background);
            _device.SetRenderTarget(null);
            _keptTo = _background;
        }
        (_background, _framesObserved) = (Whole, 0);
    }

    // Keeps what was useful in two frames in a row: the whole frame, or everything below the first moving thing.
    private void Keep(CanvasFit fit, Rectangle all)
    {
        var (useful, background) = (_useful, _background);
        _useful = _hasFewChanges ? Whole : _unchanged;
        _background = Math.Min(_useful, useful);
        if (_background < Whole) _background = Math.Min(_background, _unchanged);
        if (_kept?.Bounds != all)
        {
            _kept?.Dispose();
            _kept = Snapshot.NewTarget(_device, all.Width, all.Height);
            _keptTo = 0;
        }
        if (_background == 0 || _background != background)
        {
            if (_keptTo > _unchanged) _keptTo = 0;
            return;
        }

        _device.SetRenderTarget(_kept);
        if (_keptTo != _background) Draw(fit, all, to: _background);
        else if (_background == Whole) foreach (var part in _parts) Draw(fit, part);
        _device.SetRenderTarget(null);
        _keptTo = _background;
    }

    // Draws the changes into the last low-resolution frame, and stretches that to the window.
    private void Stretch(CanvasFit fit, Rectangle all)
    {
        var isThere = _small?.Bounds == all;
        if (!isThere)
        {
            _small?.Dispose();
            _small = Snapshot.NewTarget(_device, all.Width, all.Height);
        }
        _device.SetRenderTarget(_small);
        if (isThere && _hasFewChanges) foreach (var part in _parts) Draw(fit, part);
        else Draw(fit, all);
        _device.SetRenderTarget(null);
        Copy(_small!, Window, Microsoft.Xna.Framework.Color.White, SamplerState.LinearClamp);
    }

    private void Draw(CanvasFit fit, Rectangle part, int from = 0, int to = Whole)
    {
        _device.Viewport = new(part);
        if (from == 0) Copy(_plain, new(0, 0, part.Width, part.Height), _backdrop); // clearing would erase the other parts too
        var middle = new System.Numerics.Vector2(fit.ScreenWidth / 2f - part.X, fit.ScreenHeight / 2f - part.Y);
        _renderer.DrawPart(fit.PixelsPerWorldUnit, middle, from, to);
    }

    private void Copy(Texture2D texture, Rectangle place, Microsoft.Xna.Framework.Color tint, SamplerState? sampler = null, Rectangle? from = null)
    {
        _copier.Begin(SpriteSortMode.Immediate, BlendState.Opaque, sampler ?? SamplerState.PointClamp, DepthStencilState.None);
        _copier.Draw(texture, place, from, tint);
        _copier.End();
    }

    // Merges parts that overlap.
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
