namespace Custom;

/// <summary>
/// A popup of the game: its parts lie over a darkened screen, grow as they come and shrink as they go. The constructor builds
/// it; its thing has the name of its class.
/// </summary>
public abstract class BasePopupHandler : PopupHandler
{
    protected BasePopupHandler()
    {
        var curtain = Image.Of(Color.Black);
        _ = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this,
            new ScaleAnimation(Body, curtain) { InCurtainAlpha = 0.5f, OutDuration = 0.15f, OutEaseType = Ease.InBack })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            Body,
        };
    }

    /// <param name="animation">How it comes and goes; none if null. It stands on a bare screen.</param>
    protected BasePopupHandler(Trait? animation)
    {
        var popup = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this) { Body };
        if (animation is not null) popup.Add(animation);
    }

    /// <summary>Where the parts of the popup go.</summary>
    protected Thing Body { get; } = new("Body", Box.Fill());
}
