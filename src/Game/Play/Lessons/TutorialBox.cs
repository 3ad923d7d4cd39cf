namespace Custom;

/// <summary>The mascot, and what it says.</summary>
internal sealed class TutorialBox : Part
{
    private const float Width = 640;
    private const float Height = 200;
    private const float MascotScale = 0.7f;

    private static readonly Vector2 MascotPlace = new(88 - Width / 2, Height / 2 - 134); // its feet, on the board's picture

    /// <param name="text">What it says.</param>
    /// <param name="position">Where.</param>
    /// <param name="button">Its name, and what it does; null for none.</param>
    /// <param name="letsThrough">Clicks on the words go to what lies behind them.</param>
    public TutorialBox(string text, TextPos position, (string Name, Action Click)? button, bool letsThrough) : base("Words", new Box(Width, Height, 0, YOf(position)))
    {
        var mascot = World.Current.Pictures[YOf(position) > 0 ? "mascot_point_down" : "mascot_point_left"];
        Add(new Image("tutorial_box") { TakesTouches = !letsThrough });
        Add(
            new Thing("Mascot", new Sprite(mascot with { Pivot = mascot.Places[0] / mascot.Size })) { Position = MascotPlace, Scale = new(MascotScale * Picture.PerWorldUnit) },
            new Thing("Text", Box.Fill(186, 32, 28, 32), new Label(text, 38, GameText.OnCream)));
        if (button is var (name, click)) Add(new TextButton(ButtonStyle.Green, name, Box.BottomRight(150, 72, x: 40, y: -34), click).Thing);
        Thing.ScaleTo(1, 0.3f).From(new(0.8f)).With(Ease.OutBack);
    }

    private static float YOf(TextPos position) => position switch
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
