using System.Numerics;
using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// A text. In the interface it stands in the thing's box, or in the parent's if the thing has none; elsewhere it stands
/// around the thing's place, and as with a sprite a hundred of its units are one of the world.
/// </summary>
public sealed class Label : Drawable
{
    private readonly TextLayout _layout = new();
    private readonly Painter _quads = new(16); // as they were drawn last
    private char[] _text = [];
    private int _length;
    private float _size;
    private TextStyle _style;
    private Align _align = Align.Center;
    private bool _shrinks;
    private IReadOnlyList<Picture> _pictures = [];
    private Vector2 _extent;
    private Rect _box;
    private Lettering? _lettering;
    private bool _isSettled; // on its lines
    private View _drawnFor;
    private float _zoom = 1;

    /// <param name="text">With tags, if it needs any: see <see cref="TaggedText"/>.</param>
    /// <param name="size">The height of a line.</param>
    /// <param name="style">Plain if null.</param>
    public Label(string text = "", float size = 32, TextStyle? style = null)
    {
        _size = size;
        _style = style ?? TextStyle.Plain;
        Text = text;
    }

    public string Text
    {
        get => new(_text, 0, _length);
        set => Take(value);
    }

    /// <summary>The height of a line.</summary>
    public float Size
    {
        get => _size;
        set { _size = value; _isSettled = false; }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (value.Font != _style.Font) (_lettering, _isSettled) = (null, false);
            (_style, _drawnFor) = (value, default);
        }
    }

    public Align Align
    {
        get => _align;
        set { _align = value; _isSettled = false; }
    }

    /// <summary>What is too long for its box is written smaller instead of on more lines, as titles and buttons are in some languages.</summary>
    public bool Shrinks
    {
        get => _shrinks;
        set { _shrinks = value; _isSettled = false; }
    }

    /// <summary>What the text's sprite tags stand for, by number.</summary>
    public IReadOnlyList<Picture> Pictures
    {
        get => _pictures;
        set { _pictures = value; _isSettled = false; }
    }

    /// <summary>The width of the longest line, and the height of all.</summary>
    public Vector2 Extent
    {
        get
        {
            Settle();
            return _extent;
        }
    }

    private Lettering Lettering => _lettering ??= Lettering.Of(_style.Font);

    /// <summary>Whether fonts for all its letters are there, as not every machine has them for every language.</summary>
    public static bool CanWrite(string text)
    {
        var lettering = World.Current.The<Lettering>();
        return text.EnumerateRunes().All(character => lettering[character].IsKnown);
    }

    /// <summary>Writes numbers as the player does, without making a string of them: Write($"{coins:N0}").</summary>
    public void Write(ref DefaultInterpolatedStringHandler text)
    {
        Take(text.Text);
        text.Clear();
    }

    protected override void OnCreated()
    {
        if (Thing is { Box: null, Parent.Box: not null }) Thing.Add(Box.Fill());
    }

    protected override void Draw(Painter painter)
    {
        Settle();
        var look = (Tint, IsGrey, painter.Opacity);
        var view = new View(Thing.PlaceVersion, look, painter.PixelsPerUnit, Lettering.AtlasVersion);
        if (view != _drawnFor)
        {
            DrawAnew(painter);
            _drawnFor = view;
        }
        painter.Repeat(_quads);
    }

    private void Take(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length))) return;
        if (text.Length > _text.Length) _text = new char[text.Length];
        text.CopyTo(_text);
        _length = text.Length;
        _isSettled = false;
    }

    private void Settle()
    {
        var box = HasThing && Thing.Box is { } own ? own.Rect : default;
        if (_isSettled && box == _box) return;
        (_box, _isSettled, _drawnFor) = (box, true, default);
        _extent = Break(_size);
        if (_shrinks && _box is { Width: > 0, Height: > 0 } && Math.Max(_extent.X / _box.Width, _extent.Y / _box.Height) is > 1 and var excess)
            _extent = Break(_size / excess);
        _layout.Place(_box, _align, _extent.Y);
    }

    private Vector2 Break(float size) =>
        _layout.Break(Lettering, _text.AsSpan(0, _length), size, _pictures, _box.Width > 0 && !_shrinks ? _box.Width : float.PositiveInfinity);

    private void DrawAnew(Painter painter)
    {
        var place = Thing.Box is null ? Matrix3x2.CreateScale(1 / Picture.PerWorldUnit) * Thing.ToWorld : Thing.ToWorld;
        var pixels = PixelsPerUnit(place, painter.PixelsPerUnit);
        _quads.Begin();
        if (_style.Outline is { } outline) // behind all letters, so that none covers its neighbour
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
            var face = Shown((piece.Look.Color ?? _style.Face) * Tint);
            DrawLetter(piece, place, pixels, face.Pack(painter.Opacity), outlined: false);
        }
        _quads.End();
    }

    private Color Shown(Color color) => IsGrey ? color.ToGrey() : color;

    // Letters are made for their size at rest. What is blown up by more than a bounce gets larger ones, and keeps them.
    private float PixelsPerUnit(in Matrix3x2 place, float pixelsPerWorldUnit)
    {
        var atRest = pixelsPerWorldUnit / Picture.PerWorldUnit;
        var now = MathF.Sqrt(Math.Abs(place.GetDeterminant())) * pixelsPerWorldUnit;
        if (now > atRest * _zoom * 1.2f) _zoom = now / atRest;
        return atRest * _zoom;
    }

    private void DrawLetter(in TextLayout.Piece piece, in Matrix3x2 place, float pixels, uint color, bool outlined)
    {
        var size = piece.Look.Size;
        if (piece.Letter?.GlyphAt(GlyphAtlas.SizeFor(size * pixels), outlined) is not { Page: { } page } glyph) return;
        var (pen, area) = (piece.Place, glyph.Area);
        var drawn = new Rect(pen.X + area.X * size, pen.Y + area.Y * size, area.Width * size, area.Height * size);
        _quads.Quad(page, place, drawn, glyph.Source, color);
        if (!piece.Look.IsBold) return;
        _quads.Quad(page, place, drawn with { X = drawn.X + TextLayout.BoldWidth * size }, glyph.Source, color);
    }

    /// <summary>All that the quads depend on, beside the text itself.</summary>
    private readonly record struct View(
        int Place, (Color Tint, bool IsGrey, float Opacity) Look, float PixelsPerUnit, int AtlasVersion);
}
