using VelModule.Lynxwood;

namespace Custom;

/// <summary>What the popups of a level have in common.</summary>
internal static class PopupParts
{
    /// <summary>A panel with a ribbon over a darkened screen.</summary>
    public static Thing Popup(string name, PopupHandler popup, Label title, Box place, params ReadOnlySpan<Thing> parts)
    {
        var curtain = new Image(World.Current.Pictures.Plain);
        var panel = new Thing("Panel", place, new Image("panel"));
        panel.Add(new Thing("Ribbon", Box.Top(520, 188, y: -86), new Image("ribbon_title_normal") { Shape = ImageShape.Whole })
        {
            new Thing("Text", Box.Fill(0, 20, 0, 0), title),
        });
        foreach (var part in parts) panel.Add(part);
        return new(name, new Canvas { SortingLayer = "Front" }, popup, new DefaultAnimation(panel, curtain) { InCurtainAlpha = 0.5f })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            panel,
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
