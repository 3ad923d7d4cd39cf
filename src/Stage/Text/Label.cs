using System.Numerics;
using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// A text. In the interface it fills the thing's box, or the parent's if the thing has none. In the world it is centerd on the
/// thing's position, and 100 of its units are one world unit.
/// </summary>
public sealed class Label : Drawable
{
    private readonly TextLayout _layout = new();
    private readonly Painter _quads = new(16); // kept until something changes
    private char[] _text = [];
    private int _length;
    private float _size;
    private TextStyle _style;
    private Align _align = Align.Center;
    private bool _shrinks;
    private IReadOnlyList<Picture> _pictures = [];
    private Vector2 _extent;
    private Rect _box;
    private FontWithFallback? _lettering;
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

    /// <summary>Height of a line.</summary>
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
            if (value.Font != _style.Font) (_lettering, _isLaidOut) = (null, false);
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

    private FontWithFallback Lettering => _lettering ??= FontWithFallback.Of(_style.Font);

    /// <summary>Whether the available fonts have all characters of a text. Some systems lack fonts for some languages.</summary>
    public static bool CanWrite(string text)
    {
        var lettering = World.Current.GetSingleton<FontWithFallback>();
        return text.EnumerateRunes().All(character => lettering[character].IsKnown);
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
        var view = new View(Thing.PlaceVersion, look, painter.PixelsPerUnit, Lettering.AtlasVersion);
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
        _extent = Break(_size);
        if (_shrinks && _box is { Width: > 0, Height: > 0 } && Math.Max(_extent.X / _box.Width, _extent.Y / _box.Height) is > 1 and var excess)
            _extent = Break(_size / excess);
        _layout.Place(_box, _align, _extent.Y);
    }

    private Vector2 Break(float size) =>
        _layout.Break(Lettering, _text.AsSpan(0, _length), size, _pictures, _box.Width > 0 && !_shrinks ? _box.Width : float.PositiveInfinity);

    private void Redraw(Painter painter)
    {
        var place = Thing.Box is null ? Matrix3x2.CreateScale(1 / Picture.PerWorldUnit) * Thing.ToWorld : Thing.ToWorld;
        var pixels = PixelsPerUnit(place, painter.PixelsPerUnit);
        _quads.Begin();
        if (_style.Outline is { } outline) // first, so that no outline covers a neighboring letter
        {
            var color = Shown(outline.WithAlpha(outline.A * Tint.A)).Pack(painter.Opacity);
            foreach (ref readonly var piece in _layout.Pieces) DrawLetter(piece, place, pixels, color, outlined: true);
        }
        foreach (ref readonly var piece in _layout.Pieces)
        {
            if (piece.Picture is { } picture)
            {
                var area = TextLayout.AreaOf(piece, picture);
                _quads.DrawWhole(picture, place, area, area, Color.White.WithAlpha(Tint.A).Pack(painter.Opacity));
                continue;
            }
            var face = Shown((piece.Format.Color ?? _style.Face) * Tint);
            DrawLetter(piece, place, pixels, face.Pack(painter.Opacity), outlined: false);
        }
        _quads.End();
    }

    private Color Shown(Color color) => IsGray ? color.ToGray() : color;

    // Letters are rendered for their size at rest, and for a larger one if they grow by more than a bounce. They keep that size.
    private float PixelsPerUnit(in Matrix3x2 place, float pixelsPerWorldUnit)
    {
        var atRest = pixelsPerWorldUnit / Picture.PerWorldUnit;
        var now = MathF.Sqrt(Math.Abs(place.GetDeterminant())) * pixelsPerWorldUnit;
        if (now > atRest * _zoom * 1.2f) _zoom = now / atRest;
        return atRest * _zoom;
    }

    private void DrawLetter(in TextLayout.Piece piece, in Matrix3x2 place, float pixels, uint color, bool outlined)
    {
        var size = piece.Format.Size;
        if (piece.Letter?.GlyphAt(GlyphAtlas.SizeFor(size * pixels), outlined) is not { Page: { } page } glyph) return;
        var (pen, area) = (piece.Place, glyph.Area);
        var drawn = new Rect(pen.X + area.X * size, pen.Y + area.Y * size, area.Width * size, area.Height * size);
        _quads.Quad(page, place, drawn, glyph.Source, color);
        if (!piece.Format.IsBold) return;
        _quads.Quad(page, place, drawn with { X = drawn.X + TextLayout.BoldWidth * size }, glyph.Source, color);
    }

    /// <summary>Everything that affects the quads, except the text itself.</summary>
    private readonly record struct View(
        int Place, (Color Tint, bool IsGrey, float Opacity) Look, float PixelsPerUnit, int AtlasVersion);
}
