using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Brings pictures onto the screen, and draws only what has changed: nothing at all, the parts in which something moves a
/// little, or all that lies above a calm ground. So a quiet screen costs next to nothing, also without a graphics card.
/// </summary>
public sealed class KeptPicture : IDisposable
{
    private const int MostParts = 16;
    private const int Edge = 2; // pixels that a part reaches beyond what is in it: edges are soft
    private const int Whole = int.MaxValue; // picture
    private const int CalmPictures = 12; // that show what lies below all that moves; scenery moves in every tenth
    private const float MostOfScreen = 0.3f; // a larger part isn't worth the copying,
    private const float MostOfWindow = 0.9f; // where nothing is copied

    /// <summary>
    /// What draws where there is no graphics card. It copies its picture into the window, and can go on with it. A card may have
    /// several in turn, and go on with any of them.
    /// </summary>
    private static readonly string[] Software = ["llvmpipe", "softpipe"];

    private readonly GraphicsDevice _device;
    private readonly Microsoft.Xna.Framework.Color _backdrop;
    private readonly QuadRenderer _renderer;
    private readonly SpriteBatch _copier;
    private readonly Texture2D _plain;
    private readonly List<Rect> _changes = [];
    private readonly List<Rectangle> _parts = [];
    private RenderTarget2D? _small; // for a picture with fewer pixels than the window
    private RenderTarget2D? _kept;
    private int _keptTo; // so many corners of the last picture are in it
    private CanvasFit _shown;
    private bool _areFew; // parts
    private int _calm; // corners before the first that has changed
    private int _useful; // corners that it would have helped to keep for this picture
    private int _ground; // the same for this one and the last, or where it stays in the window, for all that were watched
    private int _watched; // pictures

    /// <param name="device">The window's device.</param>
    /// <param name="backdrop">Seen where nothing is drawn.</param>
    public KeptPicture(GraphicsDevice device, Microsoft.Xna.Framework.Color backdrop)
    {
        (_device, _backdrop) = (device, backdrop);
        (_renderer, _copier, _plain) = (new(device), new(device), new(device, 1, 1));
        _plain.SetData([Microsoft.Xna.Framework.Color.White]);
        StaysInWindow = Software.Any(GraphicsAdapter.DefaultAdapter.Description.Contains) && IsStillThere(backdrop);
    }

    /// <summary>The last picture, when the next one is drawn.</summary>
    public bool StaysInWindow { get; }

    private Rectangle Window => new(0, 0, _device.PresentationParameters.BackBufferWidth, _device.PresentationParameters.BackBufferHeight);

    /// <summary>For the settings of a device: the window isn't wiped when something else has been drawn.</summary>
    public static void KeepWindow(object? sender, PreparingDeviceSettingsEventArgs settings) =>
        settings.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;

    /// <summary>See <see cref="QuadRenderer.Preload"/>.</summary>
    public void Preload(Pictures pictures, CanvasFit fit)
    {
        _renderer.Zoom = fit.Zoom;
        _renderer.Preload(pictures);
    }

    /// <summary>Nobody knows what the window shows: the next picture is drawn whole.</summary>
    public void Forget() => _shown = default;

    /// <summary>Finds out what has to be drawn of a finished picture; false if the screen shows it already, and needn't do so once more.</summary>
    public bool HasChanged(Painter painter, CanvasFit fit)
    {
        _changes.Clear();
        _parts.Clear();
        _areFew = fit == _shown && _renderer.TryCompare(painter, _changes);
        _calm = fit == _shown ? _renderer.Calm : 0;
        for (var i = 0; i < _changes.Count && _parts.Count <= MostParts; i++)
            if (ToPixels(_changes[i], fit) is { IsEmpty: false } part) Add(part);
        if (_areFew && _parts.Count == 0) return _renderer.AwaitsPicture;
        _areFew &= _parts.Count <= MostParts
            && _parts.Sum(part => part.Width * part.Height) < (StaysInWindow ? MostOfWindow : MostOfScreen) * fit.ScreenWidth * fit.ScreenHeight;
        return true;
    }

    /// <summary>Draws what <see cref="HasChanged"/> has found.</summary>
    public void Draw(Painter painter, CanvasFit fit)
    {
        var all = new Rectangle(0, 0, fit.ScreenWidth, fit.ScreenHeight);
        _shown = fit;
        _renderer.Take(painter);
        if (all != Window)
        {
            Stretch(fit, all);
            return;
        }
        if (StaysInWindow)
        {
            GoOn(fit, all);
            return;
        }
        Keep(fit, all);
        _device.Viewport = new(all); // the last picture may have ended with a part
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

    // A window has one or more pictures, and only one that it goes on with.
    private bool IsStillThere(Microsoft.Xna.Framework.Color color)
    {
        _device.Clear(color);
        _device.Present();
        var pixel = new Microsoft.Xna.Framework.Color[1];
        _device.GetBackBufferData(new Rectangle(0, 0, 1, 1), pixel, 0, 1);
        return pixel[0] == color;
    }

    // What lies below all that moves is copied, and only the rest is drawn.
    private void GoOn(CanvasFit fit, Rectangle all)
    {
        KeepGround(fit, all);
        if (!_areFew)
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

    private void KeepGround(CanvasFit fit, Rectangle all)
    {
        if (_keptTo > _calm || _kept?.Bounds != all) _keptTo = 0;
        _ground = Math.Min(_ground, Math.Min(_calm, _renderer.Uncut));
        if (++_watched < CalmPictures) return;
        if (_ground > 2 * _keptTo) // a little more isn't worth it
        {
            if (_kept?.Bounds != all)
            {
                _kept?.Dispose();
                _kept = Snapshot.NewTarget(_device, all.Width, all.Height, hasMasks: false);
            }
            _device.SetRenderTarget(_kept);
            Draw(fit, all, to: _ground);
            _device.SetRenderTarget(null);
            _keptTo = _ground;
        }
        (_ground, _watched) = (Whole, 0);
    }

    // What helps again and again is kept: all of the picture, or what lies below its first moving thing.
    private void Keep(CanvasFit fit, Rectangle all)
    {
        var (useful, ground) = (_useful, _ground);
        _useful = _areFew ? Whole : _calm;
        _ground = Math.Min(_useful, useful);
        if (_ground < Whole) _ground = Math.Min(_ground, _calm);
        if (_kept?.Bounds != all)
        {
            _kept?.Dispose();
            _kept = Snapshot.NewTarget(_device, all.Width, all.Height);
            _keptTo = 0;
        }
        if (_ground == 0 || _ground != ground)
        {
            if (_keptTo > _calm) _keptTo = 0;
            return;
        }

        _device.SetRenderTarget(_kept);
        if (_keptTo != _ground) Draw(fit, all, to: _ground);
        else if (_ground == Whole) foreach (var part in _parts) Draw(fit, part);
        _device.SetRenderTarget(null);
        _keptTo = _ground;
    }

    // It goes on with the last small picture, and the window gets all of it.
    private void Stretch(CanvasFit fit, Rectangle all)
    {
        var isThere = _small?.Bounds == all;
        if (!isThere)
        {
            _small?.Dispose();
            _small = Snapshot.NewTarget(_device, all.Width, all.Height);
        }
        _device.SetRenderTarget(_small);
        if (isThere && _areFew) foreach (var part in _parts) Draw(fit, part);
        else Draw(fit, all);
        _device.SetRenderTarget(null);
        Copy(_small!, Window, Microsoft.Xna.Framework.Color.White, SamplerState.LinearClamp);
    }

    private void Draw(CanvasFit fit, Rectangle part, int from = 0, int to = Whole)
    {
        _device.Viewport = new(part);
        if (from == 0) Copy(_plain, new(0, 0, part.Width, part.Height), _backdrop); // clearing would take the other parts too
        var middle = new System.Numerics.Vector2(fit.ScreenWidth / 2f - part.X, fit.ScreenHeight / 2f - part.Y);
        _renderer.DrawPart(fit.PixelsPerWorldUnit, middle, from, to);
    }

    private void Copy(Texture2D texture, Rectangle place, Microsoft.Xna.Framework.Color tint, SamplerState? sampler = null, Rectangle? from = null)
    {
        _copier.Begin(SpriteSortMode.Immediate, BlendState.Opaque, sampler ?? SamplerState.PointClamp, DepthStencilState.None);
        _copier.Draw(texture, place, from, tint);
        _copier.End();
    }

    // What overlaps becomes one part.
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
