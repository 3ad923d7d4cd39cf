namespace Custom;

/// <summary>What the popups of a level have in common.</summary>
internal static class PopupParts
{
    /// <summary>Things over a darkened screen: they grow as they come and shrink as they go.</summary>
    public static Thing Popup(string name, PopupHandler popup, params ReadOnlySpan<Thing> parts)
    {
        var (curtain, body) = (new Image(World.Current.Pictures.Plain), new Thing("Body", new Box(0, 0)));
        foreach (var part in parts) body.Add(part);
        return new(name, new Canvas { SortingLayer = "Front" }, popup, new ScaleAnimation(body, curtain) { InCurtainAlpha = 0.5f, OutDuration = 0.15f, OutEaseType = Ease.InBack })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            body,
        };
    }

    public static Thing Button(Label text, string picture, float y, Action clicked) =>
        new("Button", new Box(340, 100, 0, y), new Image(picture), new Button(() =>
        {
            World.Current.Sounds.Play("button_click");
            clicked();
        }))
        {
            new Thing("Text", Box.Fill(0, 10, 0, 0), text),
        };
}
