namespace Coppermere.OldToolkit;

/// <summary>Covers a screen while the player waits: a dim plane, a turning circle and a text.</summary>
/// <param name="circle">Thing with the circle; one unit wide. It turns and is scaled to the width of the view.</param>
/// <param name="message">Thing with the label for the text.</param>
/// <param name="plane">Thing with the drawable that dims the screen; one unit wide and high.</param>
public sealed class MessageBlock(Thing circle, Thing message, Thing plane) : Trait
{
    private const float FadeSeconds = 0.3f;
    private const int Turns = 28;
    private const float TurnSeconds = 60;
    private const float MessageScale = 0.022500057f; // scale of the message, relative to the width of the view
    private const float MessageDrop = 0.15f;

    /// <summary>Opacity of the plane while it is shown.</summary>
    public float FadeTarget { get; set; } = 0.5f;

    public string Text
    {
        get => message.Find<Label>()?.Text ?? "";
        set
        {
            if (message.Find<Label>() is { } label) label.Text = value;
        }
    }

    public void Show(Camera? cam)
    {
        Debugger.Assert(cam is not null, "");
        if (cam is null) return;
        Thing.Active = true;
        Thing.MoveTo(cam.Thing);
        Thing.Position = Vector2.Zero;
        Fade(FadeTarget);
        circle.TurnBy(360 * Turns, TurnSeconds).With(Ease.Linear);

        var width = cam.View.Width;
        circle.Scale = new(width);
        message.Scale = new(width * MessageScale);
        message.Position = new(0, -MessageDrop * width);
        plane.Scale = cam.View.Size;
    }

    public void Hide() => Fade(0)?.Then(() => Thing.Active = false);

    public void SetPlaneColor(Color color)
    {
        if (plane.Find<Drawable>() is { } cover) cover.Tint = color;
    }

    private Change<Drawable, Color>? Fade(float alpha)
    {
        World.Current.Motions.Stop(plane); // otherwise the end of an earlier fade could hide a message that is shown again
        return plane.Find<Drawable>()?.FadeTo(alpha, FadeSeconds);
    }
}
