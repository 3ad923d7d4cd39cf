using System.Globalization;
using System.Text;

namespace Coppermere.Stage;

/// <summary>
/// Reads a text character by character and applies its tags. &lt;color=#RRGGBB&gt;, &lt;size=32&gt; and &lt;b&gt; last until they
/// are closed, &lt;sprite=0&gt; stands for a picture, and everything else is text.
/// </summary>
/// <param name="scale">Factor for all sizes.</param>
internal ref struct TaggedText(ReadOnlySpan<char> text, float size, float scale, List<TaggedText.TextFormat> outerFormats)
{
    private readonly List<TextFormat> _outerFormats = outerFormats; // formats outside the open tags; restored when a tag is closed
    private ReadOnlySpan<char> _remaining = text;

    /// <summary>Format of the current character or picture.</summary>
    public TextFormat Current { get; private set; } = new(' ', size * scale, null, false);

    public Rune Character { get; private set; }

    /// <summary>Number of the picture at this position; -1 for a character.</summary>
    public int Picture { get; private set; }

    /// <summary>Moves to the next character or picture. Returns false at the end of the text.</summary>
    public bool Next()
    {
        Picture = -1;
        while (_remaining is ['<', ..] && _remaining.IndexOf('>') is > 0 and var end && Apply(_remaining[1..end]))
        {
            _remaining = _remaining[(end + 1)..];
            if (Picture >= 0) return true;
        }
        if (_remaining.IsEmpty) return false;
        Rune.DecodeFromUtf16(_remaining, out var character, out var length);
        Character = character;
        _remaining = _remaining[length..];
        return true;
    }

    private bool Apply(ReadOnlySpan<char> tag)
    {
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..];
        switch (name)
        {
            case "b":
                Open(Current with { Tag = 'b', IsBold = true });
                return true;
            case "color" when Color.TryParse(value, out var color):
                Open(Current with { Tag = 'c', Color = color });
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var newSize) && newSize > 0:
                Open(Current with { Tag = 's', Size = newSize * scale });
                return true;
            case "sprite" when uint.TryParse(value, CultureInfo.InvariantCulture, out var picture):
                Picture = (int)picture;
                return true;
            case "/b" or "/color" or "/size":
                Close(name[1]);
                return true;
            default:
                return false;
        }
    }

    private void Open(in TextFormat format)
    {
        _outerFormats.Add(Current);
        Current = format;
    }

    private void Close(char tag)
    {
        if (Current.Tag != tag) return;
        Current = _outerFormats[^1];
        _outerFormats.RemoveAt(_outerFormats.Count - 1);
    }

    /// <param name="Tag">First letter of the tag that set this format.</param>
    /// <param name="Color">Replaces the color of the style; null keeps it.</param>
    internal readonly record struct TextFormat(char Tag, float Size, Color? Color, bool IsBold);
}
