using VovUzorudid.Social;

namespace Custom;

/// <summary>A player's row in a ranking. The row of the player at this computer is highlighted.</summary>
internal sealed class RankRow : Part
{
    /// <param name="place">Rank of the player, from 1.</param>
    /// <param name="text">Text below the player's name.</param>
    /// <param name="icon">Name of the picture for a point, such as a star.</param>
    public RankRow(int place, Rank rank, string text, string icon)
        : base("Rank", rank.IsMe ? new Box(664, 112) : new Box(620, 94), new Image(rank.IsMe ? "list_row_on" : "list_row") { TakesTouches = false })
    {
        var (size, style) = rank.IsMe ? (94, GameText.OnGreen) : (76, GameText.OnCream);
        Add(
            new Thing("Place", Box.Left(64, 60, 12, 2), new Label($"{place}", rank.IsMe ? 44 : 38, style)),
            new Portrait(rank.Portrait, Box.Left(size, size, 78, 3), rank.IsMe).Thing,
            new Thing("Name", Box.Left(270, 44, size + 96, 20), new Label(rank.Name, rank.IsMe ? 40 : 36, style) { Align = Align.Left, Shrinks = true }),
            new Thing("Text", Box.Left(290, 32, size + 96, -18), new Label(text, 25, GameText.OnCream) { Align = Align.Left }),
            new Thing("Icon", Box.Right(46, 46, 122, 3), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted }),
            new Thing("Score", Box.Right(110, 50, 10, 3), new Label($"{rank.Score:N0}", rank.IsMe ? 42 : 38, style) { Align = Align.Left }));
    }
}
