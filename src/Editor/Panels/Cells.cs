using System.Globalization;

namespace Custom;

/// <summary>
/// What rows of panels consist of. Each control reads a value of the level and writes it as soon as it is changed; what can't
/// be meant isn't written, and the old value comes back when the designer goes on.
/// </summary>
public static class Cells
{
    private const float NumberWidth = 54;

    private static readonly WidgetStyle Style = WidgetStyle.Work;
    private static readonly TextStyle Quiet = new("quiet", Color.Parse("#8F7A62"));

    /// <param name="text">Tells what stands beside it.</param>
    public static PanelCell Words(string text) => new(WidthOf(text), place => new("Words", place, new Label(text, Style.LetterSize, Quiet) { Align = Align.Left }));

    /// <param name="picture">In the place of words.</param>
    public static PanelCell Sign(string picture) => new(28, place => new("Sign", place, new Image(picture) { Shape = ImageShape.Whole, TakesTouches = false }));

    /// <summary>A whole number.</summary>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Only told numbers in the range.</param>
    /// <param name="least">Of the range.</param>
    /// <param name="most">Of the range.</param>
    /// <param name="isWide">Takes the room that is left.</param>
    public static PanelCell Number(Func<int> read, Action<int> write, int least = 0, int most = int.MaxValue, bool isWide = false) => Written(
        isWide ? null : NumberWidth, () => read().ToString(CultureInfo.InvariantCulture), char.IsAsciiDigit,
        text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most) write(number);
        });

    /// <summary>A line of text.</summary>
    /// <param name="read">As it is now.</param>
    /// <param name="write">Told each change.</param>
    public static PanelCell Text(Func<string> read, Action<string> write) => Written(null, read, character => !char.IsControl(character), write);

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
            var text = new Thing("Words", Box.Right(WidthOf(words), Style.CheckSize.Y), new Label(words, Style.LetterSize, GameText.OnCream) { Align = Align.Left });
            box = new(text, () => write(box!.IsOn), Style);
            return new("Tick", place) { box };
        }
    }

    /// <summary>One of several.</summary>
    /// <param name="options">Their names.</param>
    /// <param name="read">The chosen one, from 0.</param>
    /// <param name="write">Told each new one.</param>
    /// <param name="width">Null: what is left.</param>
    public static PanelCell Pick(IReadOnlyList<string> options, Func<int> read, Action<int> write, float? width = null)
    {
        Choice? choice = null;
        return new(width, place => (choice = new(place, options, read(), write, Style)).Thing) { Refresh = () => choice!.Chosen = read() };
    }

    /// <summary>A button.</summary>
    /// <param name="text">On it.</param>
    /// <param name="clicked">What it does.</param>
    public static PanelCell Press(string text, Action clicked) => new(WidthOf(text) + 24, place => WorkButton.Make(text, place, clicked));

    private static PanelCell Written(float? width, Func<string> read, Func<char, bool> takes, Action<string> write)
    {
        TextField? field = null;
        return new(width, place => (field = new(place, takes, write, Style) { Left = Refresh }).Thing) { Refresh = Refresh };

        void Refresh()
        {
            if (ChosenField.Current.Field != field) field!.Text = read();
        }
    }

    private static float WidthOf(string text) => new Label(text, Style.LetterSize).Extent.X + 4;
}
