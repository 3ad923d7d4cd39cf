namespace Custom;

/// <summary>Compact button with a text, for dense panels.</summary>
public static class CompactButton
{
    private const float Foot = 3; // height of the picture's lower edge; text and icon are centered above it
    private const float IconSize = 28;

    /// <param name="picture">edit_button, edit_button_green for the main action, or edit_button_red for deleting or stopping something.</param>
    /// <param name="icon">Name of the picture before the text. Null for none.</param>
    public static Thing Make(string text, Box place, Action clicked, string picture = "edit_button", string? icon = null)
    {
        var textStyle = picture switch
        {
            "edit_button_green" => GameText.OnGreen,
            "edit_button_red" => GameText.OnRed,
            _ => GameText.OnCream,
        };
        var button = new Thing("Button", place, new Image(picture), new CustomButton(clicked))
        {
            new Thing("Text", Box.Fill(icon is null ? 6 : IconSize + 12, Foot, 6, 0), new Label(text, 18, textStyle) { Shrinks = true }),
        };
        if (icon is not null)
            button.Add(new Thing("Icon", Box.Left(IconSize, IconSize, 10, Foot / 2), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted }));
        return button;
    }
}
