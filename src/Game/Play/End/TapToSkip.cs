namespace Custom;

/// <summary>Lies over the screen in bonus time: a click anywhere ends it.</summary>
public sealed class TapToSkip : Trait
{
    private CustomPlayGameController? _session;

    public static TapToSkip Make()
    {
        var skip = new TapToSkip();
        _ = new Thing("TapToSkip", new Canvas { SortingLayer = "GameFront" }, skip)
        {
            new Thing("Area", Box.Fill(), new Image { Tint = Color.Clear }, new Button(skip.Skip))
            {
                new Thing("Text", Box.Bottom(400, 60, y: 6), new Label("Tap to skip", 40, GameText.OnBoard)),
            },
        };
        skip.Thing.Active = false;
        return skip;
    }

    /// <param name="session">In its bonus time; null when there is nothing to skip.</param>
    public void Show(CustomPlayGameController? session)
    {
        _session = session;
        Thing.Active = session is not null;
    }

    private void Skip()
    {
        if (_session?.GetCurrentStateIndex() == GameStateIndex.BONUS) _session.StopBonusTime();
    }
}
