using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Row in the solver tab's list of results: how often the solver has won a level, with its average moves left and stars.</summary>
internal sealed class RecordRow : Part
{
    private const float BarX = 92, BarWidth = 200, BarHeight = 12;
    private const float StarSize = 26;

    /// <param name="record">Must contain at least one game.</param>
    public RecordRow(LevelRecord record, Vector2 size) : base("Level", new Box(size.X, size.Y))
    {
        Add(new Image("edit_row") { TakesTouches = false });
        Write($"{record.Level}", 18, 60);
        Add(new Thing("Bar", Box.Left(BarWidth, BarHeight, BarX), new Image("edit_slider")));
        if (record.Won > 0)
            Add(new Thing("Won", Box.Left(Math.Max(BarHeight, BarWidth * record.Won / record.Games), BarHeight, BarX), new Image("edit_slider_fill")));
        Write($"{record.Won} of {record.Games}", 306, 90);
        Write(
            record.Failed > 0 ? $"{record.Failed} aborted" : record.Won > 0 ? record.MovesLeft.ToString("0.0", CultureInfo.InvariantCulture) : "-", 420, 100);
        for (var star = 0; star < LevelResult.MaxStars; star++)
            Add(new Thing("Star", Box.Left(StarSize, StarSize, 526 + star * 25),
                new Image(MathF.Round(record.Stars) > star ? "star_small_full" : "star_small_empty") { Shape = ImageShape.Fitted }));
    }

    private void Write(string text, float x, float width) =>
        Add(new Thing("Text", Box.Left(width, 40, x), new Label(text, 20, GameText.OnCream) { Align = Align.Left, Shrinks = true }));
}
