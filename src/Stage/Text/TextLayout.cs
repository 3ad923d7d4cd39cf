using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Breaks a text into lines and positions its letters.</summary>
internal sealed class TextLayout
{
    public const float BoldWidth = 0.035f; // additional width of a bold letter; in ems, like the other constants
    public const float CapitalHeight = 0.65f;

    private const float PictureGap = 0.12f;

    private readonly List<Piece> _pieces = [];
    private readonly List<Line> _lines = [];
    private readonly List<TaggedText.TextFormat> _formats = [];
    private float _pen;
    private float _lineWidth; // width of the current line without spaces at its end
    private int _lineStart;
    private int _wordStart; // first piece of the last word, which may move to the next line
    private float _widthBeforeWord;

    public Span<Piece> Pieces => CollectionsMarshal.AsSpan(_pieces);

    /// <param name="size">Height of a line, for text without a size tag.</param>
    /// <param name="pictures">Pictures for the sprite tags, by number.</param>
    /// <param name="width">Maximum length of a line.</param>
    /// <param name="scale">Factor for all sizes, including those in size tags.</param>
    /// <returns>Width of the longest line, and height of all lines.</returns>
    public Vector2 Break(
        FontWithFallback font, ReadOnlySpan<char> text, float size, IReadOnlyList<Picture> pictures, float width, float scale = 1)
    {
        _pieces.Clear();
        _lines.Clear();
        _formats.Clear();
        var reader = new TaggedText(text, size, scale, _formats);
        Letter? previous = null;
        StartLine();
        while (reader.Next())
        {
            var format = reader.Current;
            if (reader.Picture >= 0)
            {
                previous = null;
                if (reader.Picture >= pictures.Count) continue;
                var picture = pictures[reader.Picture];
                StartWord();
                Add(new(null, picture, format), format.Size * (picture.Size.X / picture.Size.Y + PictureGap), width);
                continue;
            }
            if (reader.Character.Value == '\r') continue;
            if (reader.Character.Value == '\n')
            {
                EndLine(format.Size);
                previous = null;
                continue;
            }
            var letter = font[reader.Character];
            if (letter.IsIdeograph || (previous is { IsSpace: true } && !letter.IsSpace)) StartWord();
            if (previous is not null) _pen += previous.KerningTo(letter) * format.Size;
            Add(new(letter, null, format), (letter.Advance + (format.IsBold ? BoldWidth : 0)) * format.Size, width);
            previous = letter;
        }
        EndLine(reader.Current.Size);

        var extent = Vector2.Zero;
        foreach (var line in _lines) extent = new(Math.Max(extent.X, line.Width), extent.Y + line.Height);
        return extent;
    }

    /// <summary>Sets the final position of each piece.</summary>
    /// <param name="height">Height of all lines.</param>
    public void Place(in Rect box, Align align, float height)
    {
        var top = box.Top - (box.Height - height) * align.Row() / 2;
        var pieces = Pieces;
        foreach (var line in _lines)
        {
            var left = box.X + (box.Width - line.Width) * align.Column() / 2;
            var baseLine = top - (line.Height + CapitalHeight * line.Height) / 2; // centers the capital letters
            foreach (ref var piece in pieces[line.Start..line.End]) piece.Place = new(left + piece.Place.X, baseLine);
            top -= line.Height;
        }
    }

    public static Rect AreaOf(in Piece piece, Picture picture)
    {
        var (size, middle) = (piece.Format.Size, piece.Place.Y + CapitalHeight * piece.Format.Size / 2);
        return new(piece.Place.X + PictureGap / 2 * size, middle - size / 2, size * picture.Size.X / picture.Size.Y, size);
    }

    private void Add(Piece piece, float advance, float width)
    {
        piece.Place.X = _pen;
        _pieces.Add(piece);
        _pen += advance;
        if (piece.Letter is { IsSpace: true }) return; // spaces may extend beyond the end of the line
        if (_pen > width && _wordStart > _lineStart) MoveWordDown();
        _lineWidth = _pen;
    }

    private void MoveWordDown()
    {
        var (word, indent) = (_wordStart, _pieces[_wordStart].Place.X);
        var pen = _pen - indent;
        CloseLine(word, _widthBeforeWord, 0);
        StartLine();
        _pen = pen;
        foreach (ref var piece in Pieces[word..]) piece.Place.X -= indent;
    }

    private void StartLine()
    {
        _lineStart = _wordStart = _lines.Count == 0 ? 0 : _lines[^1].End;
        _pen = _lineWidth = 0;
    }

    private void StartWord() => (_wordStart, _widthBeforeWord) = (_pieces.Count, _lineWidth);

    private void EndLine(float emptyHeight)
    {
        CloseLine(_pieces.Count, _lineWidth, emptyHeight);
        StartLine();
    }

    private void CloseLine(int end, float width, float emptyHeight)
    {
        var height = end == _lineStart ? emptyHeight : 0;
        foreach (ref readonly var piece in Pieces[_lineStart..end]) height = Math.Max(height, piece.Format.Size);
        _lines.Add(new(_lineStart, end, width, height));
    }

    /// <summary>A letter or a picture. <see cref="Place"/> is the left end of its base line.</summary>
    internal record struct Piece(Letter? Letter, Picture? Picture, TaggedText.TextFormat Format)
    {
        public Vector2 Place;
    }

    private readonly record struct Line(int Start, int End, float Width, float Height);
}
