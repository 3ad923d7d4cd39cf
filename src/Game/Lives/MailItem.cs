namespace Custom;

/// <summary>A row of the mailbox with one life.</summary>
internal sealed class MailItem : Part
{
    public MailItem(Action<MailItem> get) : base("MailItem", new Box(522, 122), new Image("list_row")) =>
        Add(
            new Thing("Picture", Box.Left(86, 86, x: 22), new Image("heart")),
            new Thing("Title", new Box(270, 40, -4, 22), new Label("A life for you!", 34, GameText.OnCream) { Align = Align.Left }),
            new Thing("Description", new Box(270, 34, -4, -16), new Label("Take it when you need it.", 24, GameText.OnCream) { Align = Align.Left }),
            new TextButton(ButtonStyle.Green.Small, "Take", Box.Right(116, 64, x: 22), () => get(this)).Thing);
}
