using System.Globalization;

namespace Custom;

/// <summary>Controls for the rows of panels. Each control shows a value of the level, and writes it as soon as it is changed.</summary>
public static class Cells
{
    private const float NumberWidth = 54;
    private const float StarSize = 18;

    private static readonly WidgetStyle Style = WidgetStyle.Compact;
    private static readonly TextStyle GrayText = new("quiet", Color.Parse("#8F7A62"));

    /// <summary>Empty cell that takes the remaining width of the row, so that the next cells are at the right edge.</summary>
    public static PanelCell Space => new(null, place => new("Space", place));

    /// <param name="text">Label for the control next to it.</param>
    public static PanelCell Caption(string text) => LiveText(() => text, WidthOf(text));

    /// <summary>Text that changes with the level.</summary>
    /// <param name="width">Null: the remaining width.</param>
    /// <param name="isStrong">Returns whether the text is dark, for information rather than labels.</param>
    public static PanelCell LiveText(Func<string> read, float? width = null, Align align = Align.Left, Func<bool>? isStrong = null)
    {
        Label label = new("", Style.LetterSize, GrayText) { Align = align, Shrinks = true };
        return new(width, place => new("Text", place, label))
        {
            Refresh = () => (label.Text, label.Style) = (read(), isStrong?.Invoke() == true ? GameText.OnCream : GrayText),
        };
    }

    /// <summary>Value that the game calculates, in place of an input field.</summary>
    public static PanelCell Calculated(Func<string> read)
    {
        Label label = new("", Style.LetterSize, GrayText) { Shrinks = true };
        return new(NumberWidth, place => new("Calculated", place, new Image("edit_field_off")) { new Thing("Text", Box.Fill(6, 0, 6, 0), label) })
        {
            Refresh = () => label.Text = read(),
        };
    }

    /// <param name="picture">Name of a picture that replaces a text label.</param>
    public static PanelCell Icon(string picture, float width = 28) =>
        new(width, place => new("Icon", place, new Image(picture) { Shape = ImageShape.Fitted, TakesTouches = false }));

    /// <summary>Small picture of a piece.</summary>
    public static PanelCell Piece(Entity piece) => new(28, place => PieceIcon.Of(piece, place).Thing);

    /// <param name="count">Number of stars. They overlap, so that three fit in front of a number.</param>
    public static PanelCell Stars(int count) => new(StarSize + (count - 1) * StarSize / 2, place =>
    {
        var stars = new Thing("Stars", place);
        for (var star = 0; star < count; star++)
            stars.Add(new Thing("Star", Box.Left(StarSize, StarSize, star * StarSize / 2),
                new Image("star_small_full") { Shape = ImageShape.Fitted, TakesTouches = false }));
        return stars;
    });

    /// <summary>Input field for a whole number.</summary>
    /// <param name="write">Called only with numbers in the range.</param>
    /// <param name="isWide">Takes the remaining width.</param>
    /// <param name="entered">Called for the Enter key.</param>
    public static PanelCell Number(Func<int> read, Action<int> write, int min = 0, int max = int.MaxValue, bool isWide = false, Action? entered = null)
    {
        return new InputCell(() => read().ToString(CultureInfo.InvariantCulture), Write)
        {
            Allows = char.IsAsciiDigit, RejectionMessage = "Only digits are allowed", IsCentered = true, Entered = entered,
        }.Make(isWide ? null : NumberWidth);

        string? Write(string text)
        {
            if (text.Length == 0) return null;
            if (!int.TryParse(text, CultureInfo.InvariantCulture, out var number) || number < min || number > max)
                return max == int.MaxValue ? $"Enter a number of at least {min}" : $"Enter a number from {min} to {max}";
            if (number != read()) write(number);
            return null;
        }
    }

    /// <summary>Input field for a number with decimals.</summary>
    /// <param name="write">Called only with numbers in the range.</param>
    /// <param name="max">Highest allowed number. The lowest is 0.</param>
    public static PanelCell Fraction(Func<float> read, Action<float> write, float max = float.MaxValue, string format = "0.00")
    {
        return new InputCell(() => read().ToString(format, CultureInfo.InvariantCulture), Write)
        {
            Allows = character => char.IsAsciiDigit(character) || character is '.' or ',',
            RejectionMessage = "Only digits and a decimal point are allowed", IsCentered = true,
        }.Make(NumberWidth);

        string? Write(string text)
        {
            if (text.Length == 0) return null;
            if (!float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return "This isn't a number yet";
            if (number > max) return $"Enter a number from 0 to {max}";
            if (number != read()) write(number);
            return null;
        }
    }

    /// <summary>Input field for a line of text.</summary>
    public static PanelCell Text(Func<string> read, Action<string> write) => new InputCell(read, text =>
    {
        write(text);
        return null;
    }).Make(width: null);

    /// <summary>Slider for a value from 0 to 1.</summary>
    /// <param name="read">Returns the current value.</param>
    /// <param name="width">Null: the remaining width.</param>
    public static PanelCell Slider(Func<float> read, Action<float> write, float? width = null)
    {
        Slider? slider = null;
        return new(width, place => (slider = new(place, read(), write, Style)).Thing) { Refresh = () => slider!.Value = read() };
    }

    /// <param name="read">Returns the current value.</param>
    public static PanelCell CheckBox(string label, Func<bool> read, Action<bool> write)
    {
        CheckBox? box = null;
        return new(Custom.CheckBox.IndentIn(Style) + WidthOf(label), Make) { Refresh = () => box!.IsOn = read() };

        Thing Make(Box place)
        {
            var text = new Thing("Label", Box.Right(WidthOf(label), Style.CheckSize.Y),
                new Label(label, Style.LetterSize, GameText.OnCream) { Align = Align.Left });
            box = new(text, () => write(box!.IsOn), Style);
            return new("CheckBox", place) { box };
        }
    }

    /// <summary>Drop-down list.</summary>
    /// <param name="read">Returns the index of the selected option.</param>
    /// <param name="write">Called with the index of each newly selected option.</param>
    /// <param name="width">Null: the remaining width.</param>
    /// <param name="iconOf">Creates the icon of an option, if there are icons.</param>
    public static PanelCell DropDown(
        IReadOnlyList<string> options, Func<int> read, Action<int> write, float? width = null, Func<int, Box, Thing?>? iconOf = null)
    {
        DropDown? choice = null;
        return new(width, place => (choice = new(place, options, read(), write, Style, iconOf)).Thing) { Refresh = () => choice!.SelectedIndex = read() };
    }

    /// <summary>Button with a text.</summary>
    public static PanelCell Button(string text, Action clicked) => new(WidthOf(text) + 24, place => CompactButton.Make(text, place, clicked));

    /// <summary>Small button with an icon.</summary>
    public static PanelCell Button(string icon, string tooltip, Action clicked) =>
        new(IconButton.Width, place => new IconButton(icon, tooltip, place, clicked).Thing);

    private static float WidthOf(string text) => new Label(text, Style.LetterSize).Extent.X + 4;
}
