using HeartSystem;

namespace Custom;

/// <summary>The button that leads into a level. It asks for a life, which is only paid when the level is lost.</summary>
public sealed class PlayButtonsHolder : Part
{
    /// <param name="text">On the button.</param>
    /// <param name="place">Where it stands.</param>
    /// <param name="play">The way is free.</param>
    public PlayButtonsHolder(string text, Box place, Action play) : base("Play", place)
    {
        var button = new TextButton(ButtonStyle.Green, text, new(place.Size.X, place.Size.Y), () =>
        {
            if (HeartManager.CanUseHeart(1)) play();
            else HeartPopup.Kind.Show(null).Forget();
        });
        Button = button.Button;
        button.Thing.Add(new UVStreamController("shine", 2) { RotationSet = -20 });
        Add(button.Thing);
    }

    public CustomButton Button { get; }
}
