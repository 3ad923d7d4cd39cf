using System.Numerics;
using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// A text. In the interface it fills the thing's box, or the parent's if the thing has none. In the world it is centered on the
/// thing's position, and 100 of its units are one world unit.
/// </summary>
public sealed class Label : Drawable
{
    private readonly TextLayout _layout = new();
    private readonly Painter _quads = new(16); // the drawn text, kept until something changes
    private char[] _text = [];
    private int _length;
    private float _size;
    private TextStyle _style;
    private Align _align = Align.Center;
    private bool _shrinks;
    private IReadOnlyList<Picture> _pictures = [];
    private Vector2 _extent;
    private Rect _box;
    private FontWithFallback? _font;
    private bool _isLaidOut;
    private View _drawnFor;
    private float _zoom = 1;

    /// <param name="text">May contain tags, see <see cref="TaggedText"/>.</param>
    /// <param name="style"><see cref="TextStyle.Plain"/> if null.</param>
    public Label(string text = "", float size = 32, TextStyle? style = null)
    {
        _size = size;
        _style = style ?? TextStyle.Plain;
        Text = text;
    }

    public string Text
    {
        get => new(_text, 0, _length);
        set => SetText(value);
    }

    /// <summary>Font size: the height of a line, in canvas units.</summary>
    public float Size
    {
        get => _size;
        set { _size = value; _isLaidOut = false; }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (value.Font != _style.Font) (_font, _isLaidOut) = (null, false);
            (_style, _drawnFor) = (value, default);
        }
    }

    public Align Align
    {
        get => _align;
        set { _align = value; _isLaidOut = false; }
    }

    /// <summary>Text that is too long for its box is written smaller instead of on several lines, as on titles and buttons.</summary>
    public bool Shrinks
    {
        get => _shrinks;
        set { _shrinks = value; _isLaidOut = false; }
    }

    /// <summary>Pictures for the text's sprite tags, by number.</summary>
    public IReadOnlyList<Picture> Pictures
    {
        get => _pictures;
        set { _pictures = value; _isLaidOut = false; }
    }

    /// <summary>Width of the longest line, and height of all lines.</summary>
    public Vector2 Extent
    {
        get
        {
            LayOut();
            return _extent;
        }
    }

    private FontWithFallback Font => _font ??= FontWithFallback.Of(_style.Font);

    /// <summary>Whether the available fonts have all characters of a text. Some systems lack fonts for some languages.</summary>
    public static bool CanWrite(string text)
    {
        var font = World.Current.GetSingleton<FontWithFallback>();
        return text.EnumerateRunes().All(character => font[character].IsKnown);
    }

    /// <summary>Sets the text without creating a string, with numbers in the player's format: Write($"{coins:N0}").</summary>
    public void Write(ref DefaultInterpolatedStringHandler text)
    {
        SetText(text.Text);
        text.Clear();
    }

    protected override void OnCreated()
    {
        if (Thing is { Box: null, Parent.Box: not null }) Thing.Add(Box.Fill());
    }

    protected override void Draw(Painter painter)
    {
        LayOut();
        var look = (Tint, IsGray, painter.Opacity);
        var view = new View(Thing.PlaceVersion, look, painter.PixelsPerUnit, Font.AtlasVersion);
        if (view != _drawnFor)
        {
            Redraw(painter);
            _drawnFor = view;
        }
        painter.CopyFrom(_quads);
    }

    private void SetText(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length))) return;
        if (text.Length > _text.Length) _text = new char[text.Length];
        text.CopyTo(_text);
        _length = text.Length;
        _isLaidOut = false;
    }

    private void LayOut()
    {
        var box = HasThing && Thing.Box is { } own ? own.Rect : default;
        if (_isLaidOut && box == _box) return;
        (_box, _isLaidOut, _drawnFor) = (box, true, default);
        _extent = Break(scale: 1);
        if (_shrinks && _box is { Width: > 0, Height: > 0 } && Math.Max(_extent.X / _box.Width, _extent.Y / _box.Height) is > 1 and var excess)
            _extent = Break(1 / excess);
        _layout.Place(_box, _align, _extent.Y);
    }

    private Vector2 Break(float scale) =>
        _layout.Break(Font, _text.AsSpan(0, _length), _size, _pictures, _box.Width > 0 && !_shrinks ? _box.Width : float.PositiveInfinity, scale);

    private void Redraw(Painter painter)
    {
        var toWorld = Thing.Box is null ? Matrix3x2.CreateScale(1 / Picture.PerWorldUnit) * Thing.ToWorld : Thing.ToWorld;
        var pixels = PixelsPerUnit(toWorld, painter.PixelsPerUnit);
        _quads.Begin();
        if (_style.Outline is { } outline) // all outlines come first, so that none covers a neighboring letter
        {
            var color = GrayIfNeeded(outline.WithAlpha(outline.A * Tint.A)).Pack(painter.Opacity);
            foreach (ref readonly var piece in _layout.Pieces) DrawLetter(piece, toWorld, pixels, color, outlined: true);
        }
        foreach (ref readonly var piece in _layout.Pieces)
        {
            if (piece.Picture is { } picture)
            {
                var area = TextLayout.AreaOf(piece, picture);
                _quads.DrawWhole(picture, toWorld, area, area, Color.White.WithAlpha(Tint.A).Pack(painter.Opacity));
                continue;
            }
            var face = GrayIfNeeded((piece.Format.Color ?? _style.Face) * Tint);
            DrawLetter(piece, toWorld, pixels, face.Pack(painter.Opacity), outlined: false);
        }
        _quads.End();
    }

    private Color GrayIfNeeded(Color color) => IsGray ? color.ToGray() : color;

    // Letters are rendered for scale 1. If the label grows by more than 20%, which is more than a bounce, they are rendered for
    // the larger scale and keep it.
    private float PixelsPerUnit(in Matrix3x2 toWorld, float pixelsPerWorldUnit)
    {
        var normal = pixelsPerWorldUnit / Picture.PerWorldUnit;
        var current = MathF.Sqrt(Math.Abs(toWorld.GetDeterminant())) * pixelsPerWorldUnit;
        if (current > normal * _zoom * 1.2f) _zoom = current / normal;
        return normal * _zoom;
    }

    private void DrawLetter(in TextLayout.Piece piece, in Matrix3x2 toWorld, float pixels, uint color, bool outlined)
    {
        var size = piece.Format.Size;
        if (piece.Letter?.GlyphAt(GlyphAtlas.SizeFor(size * pixels), outlined) is not { Page: { } page } glyph) return;
        var (pen, area) = (piece.Place, glyph.Area);
        var drawn = new Rect(pen.X + area.X * size, pen.Y + area.Y * size, area.Width * size, area.Height * size);
        _quads.Quad(page, toWorld, drawn, glyph.Source, color);
        if (!piece.Format.IsBold) return;
        _quads.Quad(page, toWorld, drawn with { X = drawn.X + TextLayout.BoldWidth * size }, glyph.Source, color);
    }

    /// <summary>Everything that affects the quads, except the text itself.</summary>
    private readonly record struct View(
        int PlaceVersion, (Color Tint, bool IsGray, float Opacity) Look, float PixelsPerUnit, int AtlasVersion);
}
