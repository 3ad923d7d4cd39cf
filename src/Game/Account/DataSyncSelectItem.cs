using System.Globalization;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Card for one of the two saved games between which the player chooses, with its level, stars and coins.</summary>
internal sealed class DataSyncSelectItem : Part
{
    private const float RowHeight = 50;

    /// <param name="icon">Name of the picture for the place where the game is saved.</param>
    /// <param name="name">Name of that place.</param>
    /// <param name="isAhead">Marks the game that is ahead of the other one.</param>
    /// <param name="choose">Called when the player clicks the button.</param>
    public DataSyncSelectItem(Box place, GameSnapshot game, string icon, string name, bool isAhead, Action<GameSnapshot> choose)
        : base(name, place, new Image("card"))
    {
        Add(
            new Thing("Name", Box.Top(240, 50, y: 13),
                new Label($"<size=50><sprite=0></size> {name}", 32, GameText.OnCream) { Pictures = [World.Current.Pictures[icon]] }),
            new Thing("Level", Box.Top(150, 132, y: 82), new Image("btn_stage_orange"))
            {
                new Thing("Number", Box.Fill(0, 22, 0, 0), new Label($"{SyncDataSelectPopup.LevelOf(game)}", 52, GameText.OnOrange)),
            },
            new Thing("Rows", Box.Top(220, 3 * RowHeight, y: 226), new Column())
            {
                Row("star_full", $"{game.Stars}"),
                Line(),
                Row("coin", $"{game.Coins:N0}"),
                Line(),
                Row("calendar_small", Format(game.Time.ToLocalTime())),
            },
            new TextButton(ButtonStyle.Green, "Choose", Box.Bottom(220, 78, y: 34), () => choose(game)).Thing);
        if (isAhead) Add(new Thing("Ahead", Box.Top(150, 38, y: -20), new Image("label_dark")) { new Thing("Text", Box.Fill(), new Label("Ahead", 24)) });
    }

    private static Thing Row(string icon, string text) => new("Row", new Box(220, RowHeight))
    {
        new Thing("Icon", Box.Left(42, 42, x: 10), new Image(icon) { Shape = ImageShape.Fitted }),
        new Thing("Text", Box.Fill(66, 0, 0, 0), new Label(text, 30, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
    };

    private static Thing Line() => new("Line", new Box(210, 8), new Image("divider"));

    // The format of the time is that of the player's country. The text is in English, because the fonts don't have the letters of all languages.
    private static string Format(DateTime time)
    {
        var timePattern = CultureInfo.CurrentCulture.DateTimeFormat.ShortTimePattern;
        return time.ToString((time.Date == DateTimeWrapper.Today ? "'Today' " : "d MMM ") + timePattern, CultureInfo.InvariantCulture);
    }
}
