namespace Custom;

/// <summary>What a popup is written on, with a ribbon for its title. Both are dressed as the level is.</summary>
internal sealed class PopupPanel
{
    private readonly Image _plate = new();
    private readonly Image _ribbon = new() { Shape = ImageShape.Whole };
    private readonly Label _title;

    public PopupPanel(Box place, float titleSize, params ReadOnlySpan<Thing> parts)
    {
        _title = new("", titleSize);
        Thing = new("Panel", place, _plate) { new Thing("Ribbon", Box.Top(520, 188, y: -86), _ribbon) { new Thing("Text", Box.Fill(0, 20, 0, 0), _title) } };
        foreach (var part in parts) Thing.Add(part);
    }

    public Thing Thing { get; }

    public void Show(string title, Theme theme)
    {
        (_plate.Picture, _ribbon.Picture) = (Thing.World.Pictures[theme.Panel], Thing.World.Pictures[theme.Title]);
        (_title.Text, _title.Style) = (title, theme.OnTitle);
    }
}
