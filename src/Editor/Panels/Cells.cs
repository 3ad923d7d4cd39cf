using System.Globalization;

namespace Custom;

/// <summary>
/// What rows of panels consist of. Each control reads a value of the level and writes it as soon as it is changed.
/// </summary>
public static class Cells
{
    private const float NumberWidth = 54;
    private const float StarSize = 18;

    private static readonly WidgetStyle Style = WidgetStyle.Work;
    private static readonly TextStyle Quiet = new("quiet", Color.Parse("#8F7A62"));

    /// <summary>Takes the room that is left: what follows stands at the right edge.</summary>
    public static PanelCell Space => new(null, place => new("Space", place));

    /// <param name="text">Tells what stands beside it.</param>
    public static PanelCell Words(string text) => Told(() => text, WidthOf(text));

    /// <summary>Words that change with the level.</summary>
    /// <param name="read">As they are now.</param>
    /// <param name="width">Null: what is left.</param>
    /// <param name="align">Where in that width the text stands.</param>
    /// <param name="isStrong">Tells something rather than naming what stands beside it.</param>
    public static PanelCell Told(Func<string> read, float? width = null, Align align = Align.Left, Func<bool>? isStrong = null)
    {
        Label label = new("", Style.LetterSize, Quiet) { Align = align, Shrinks = true };
        return new(width, place => new("Words", place, label))
        {
            Refresh = () => (label.Text, label.Style) = (read(), isStrong?.Invoke() == true ? GameText.OnCream : Quiet),
        };
    }

    /// <summary>A value that the game works out by itself, in the place of the field.</summary>
    public static PanelCell Given(Func<string> read)
    {
        Label label = new("", Style.LetterSize, Quiet) { Shrinks = true };
        return new(NumberWidth, place => new("Given", place, new Image("edit_field_off")) { new Thing("Text", Box.Fill(6, 0, 6, 0), label) })
        {
            Refresh = () => label.Text = read(),
        };
    }

    /// <param name="picture">The picture that stands in the place of words.</param>
    /// <param name="width">The width of its place.</param>
    public static PanelCell Sign(string picture, float width = 28) =>
        new(width, place => new("Sign", place, new Image(picture) { Shape = ImageShape.Whole, TakesTouches = false }));

    /// <param name="piece">Something that lies on boards, in small.</param>
    public static PanelCell Piece(Entity piece) => new(28, place => PieceSign.Of(piece, place).Thing);

    /// <param name="count">They overlap, so that three fit before a number.</param>
    public static PanelCell Stars(int count) => new(StarSize + (count - 1) * StarSize / 2, place =>
    {
        var stars = new Thing("Stars", place);
        for (var star = 0; star < count; star++)
            stars.Add(new Thing("Star", Box.Left(StarSize, StarSize, star * StarSize / 2),
                new Image("star_small_full") { Shape = ImageShape.Whole, TakesTouches = false }));
        return stars;
    });

    /// <summary>A whole number.</summary>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Only told numbers in the range.</param>
    /// <param name="least">The least number of the range.</param>
    /// <param name="most">The highest number of the range.</param>
    /// <param name="isWide">Takes the room that is left.</param>
    /// <param name="entered">What the Enter key does there.</param>
    public static PanelCell Number(Func<int> read, Action<int> write, int least = 0, int most = int.MaxValue, bool isWide = false, Action? entered = null)
    {
        return new WrittenCell(() => read().ToString(CultureInfo.InvariantCulture), Write)
        {
            Takes = char.IsAsciiDigit, OnlyThese = "Only digits fit here", IsCentered = true, Entered = entered,
        }.Make(isWide ? null : NumberWidth);

        string? Write(string text)
        {
            if (text.Length == 0) return null;
            if (!int.TryParse(text, CultureInfo.InvariantCulture, out var number) || number < least || number > most)
                return most == int.MaxValue ? $"A number from {least} up fits here" : $"A number from {least} to {most} fits here";
            if (number != read()) write(number);
            return null;
        }
    }

    /// <summary>A number with digits after the point.</summary>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Only told numbers in the range.</param>
    /// <param name="most">The highest number of the range, which begins with 0.</param>
    /// <param name="format">How it is shown.</param>
    public static PanelCell Fraction(Func<float> read, Action<float> write, float most = float.MaxValue, string format = "0.00")
    {
        return new WrittenCell(() => read().ToString(format, CultureInfo.InvariantCulture), Write)
        {
            Takes = character => char.IsAsciiDigit(character) || character is '.' or ',', OnlyThese = "Only digits and a point fit here", IsCentered = true,
        }.Make(NumberWidth);

        string? Write(string text)
        {
            if (text.Length == 0) return null;
            if (!float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return "This is no number yet";
            if (number > most) return $"A number from 0 to {most} fits here";
            if (number != read()) write(number);
            return null;
        }
    }

    /// <summary>A line of text.</summary>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Told each change.</param>
    public static PanelCell Text(Func<string> read, Action<string> write) => new WrittenCell(read, text =>
    {
        write(text);
        return null;
    }).Make(width: null);

    /// <summary>A share, by hand.</summary>
    /// <param name="read">As it is now, from 0 to 1.</param>
    /// <param name="write">Told each change.</param>
    /// <param name="width">Null: what is left.</param>
    public static PanelCell Slide(Func<float> read, Action<float> write, float? width = null)
    {
        Slider? slider = null;
        return new(width, place => (slider = new(place, read(), write, Style)).Thing) { Refresh = () => slider!.Value = read() };
    }

    /// <summary>Yes or no.</summary>
    /// <param name="words">Beside the box.</param>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Told each change.</param>
    public static PanelCell Tick(string words, Func<bool> read, Action<bool> write)
    {
        CheckBox? box = null;
        return new(CheckBox.IndentIn(Style) + WidthOf(words), Make) { Refresh = () => box!.IsOn = read() };

        Thing Make(Box place)
        {
            var text = new Thing("Words", Box.Right(WidthOf(words), Style.CheckSize.Y),
                new Label(words, Style.LetterSize, GameText.OnCream) { Align = Align.Left });
            box = new(text, () => write(box!.IsOn), Style);
            return new("Tick", place) { box };
        }
    }

    /// <summary>One of several.</summary>
    /// <param name="options">Their names.</param>
    /// <param name="read">The chosen one, from 0.</param>
    /// <param name="write">Told each new one.</param>
    /// <param name="width">Null: what is left.</param>
    /// <param name="signOf">A small picture before each name, if there are any.</param>
    public static PanelCell Pick(IReadOnlyList<string> options, Func<int> read, Action<int> write, float? width = null, Func<int, Box, Thing?>? signOf = null)
    {
        Choice? choice = null;
        return new(width, place => (choice = new(place, options, read(), write, Style, signOf)).Thing) { Refresh = () => choice!.Chosen = read() };
    }

    /// <summary>A button.</summary>
    /// <param name="text">What stands on it.</param>
    /// <param name="clicked">What it does.</param>
    public static PanelCell Press(string text, Action clicked) => new(WidthOf(text) + 24, place => WorkButton.Make(text, place, clicked));

    /// <summary>A small button with a sign.</summary>
    /// <param name="sign">The sign on it.</param>
    /// <param name="tip">What it does, in words.</param>
    /// <param name="clicked">Does it.</param>
    public static PanelCell Press(string sign, string tip, Action clicked) => new(SignPress.Width, place => new SignPress(sign, tip, place, clicked).Thing);

    private static float WidthOf(string text) => new Label(text, Style.LetterSize).Extent.X + 4;
}
