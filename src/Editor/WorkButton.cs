namespace Custom;

/// <summary>A button with words for dense panels and boxes.</summary>
internal static class WorkButton
{
    private const float Foot = 3;

    /// <param name="text">On it.</param>
    /// <param name="place">Where it stands.</param>
    /// <param name="clicked">What it does.</param>
    /// <param name="picture">Cream, green for the way on, or red for what takes something away.</param>
    public static Thing Make(string text, Box place, Action clicked, string picture = "edit_button")
    {
        var letters = picture switch
        {
            "edit_button_green" => GameText.OnGreen,
            "edit_button_red" => GameText.OnRed,
            _ => GameText.OnCream,
        };
        return new("Button", place, new Image(picture), new CustomButton(clicked))
        {
            new Thing("Text", Box.Fill(6, Foot, 6, 0), new Label(text, 18, letters) { Shrinks = true }),
        };
    }
}
