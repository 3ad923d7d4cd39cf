namespace Custom;

/// <summary>A text box with the mascot, or a speech bubble for the mascot beside the board.</summary>
internal sealed class TutorialBox : Part
{
    private const float Width = 640;
    private const float Height = 200;
    private const float BubbleWidth = 478; // leaves as much width for the text as the box with the mascot
    private const float MascotScale = 0.7f;

    private static readonly Vector2 MascotPlace = new(88 - Width / 2, Height / 2 - 134); // position of the mascot's feet on the box

    /// <param name="position">Height on the screen. Not used for a bubble.</param>
    /// <param name="button">Text and action of the button; null for no button.</param>
    /// <param name="letsThrough">Clicks on the box reach what is behind it.</param>
    /// <param name="bubble">Place of the speech bubble; null if no mascot stands beside the board.</param>
    public TutorialBox(string text, TextPos position, (string Name, Action Click)? button, bool letsThrough, Spot? bubble = null)
        : base("TutorialBox", new Box(bubble is null ? Width : BubbleWidth, Height))
    {
        var spot = bubble ?? new(0, GetY(position));
        spot.Put(Thing);
        var label = new Label(text, 38, GameText.OnCream);
        if (bubble is null)
        {
            var mascot = World.Current.Pictures[GetY(position) > 0 ? "mascot_point_down" : "mascot_point_left"];
            Add(new Image("tutorial_box") { TakesTouches = !letsThrough });
            Add(
                new Thing("Mascot", new Sprite(mascot.WithPivot(mascot.MarkedPoints[0])))
                {
                    Position = MascotPlace, Scale = new(MascotScale * Picture.PerWorldUnit),
                },
                new Thing("Text", Box.Fill(186, 32, 28, 32), label));
        }
        else
        {
            Add(new Image("bubble") { TakesTouches = !letsThrough });
            Add(
                new Thing("Tail", Box.Bottom(46, 42, y: -30), new Image("bubble_tail") { TakesTouches = false }),
                new Thing("Text", Box.Fill(26, 32, 26, 32), label));
        }
        if (button is var (name, click)) Add(new TextButton(ButtonStyle.Green, name, Box.BottomRight(150, 72, x: 40, y: -34), click).Thing);
        Thing.ScaleTo(spot.Scale, 0.3f).From(new(0.8f * spot.Scale)).With(Ease.OutBack);
    }

    private static float GetY(TextPos position) => position switch
    {
        TextPos.TOP_FAR => 400,
        TextPos.TOP_MIDDLE => 300,
        TextPos.TOP_CLOSE => 100,
        TextPos.BOTTOM_FAR => -400,
        TextPos.BOTTOM_MIDDLE => -230,
        TextPos.BOTTOM_CLOSE => -100,
        _ => 0,
    };
}
