namespace Custom;

/// <summary>Text next to an element: its tooltip, or why the input in it is invalid. The text stays inside the window.</summary>
public sealed class Tips : Part
{
    private const float Rim = 5; // space above and below the text
    private const float Margin = 14;
    private const float Gap = 6;

    private readonly Label _text = new("", 16, TextStyle.Plain);
    private readonly Thing _plate;
    private Thing? _shown;

    public Tips() : base("Tips", Box.Fill(), new SortGroup { SortingLayer = "Front" })
    {
        _plate = new("Label", new Box(0, 30), new Image("edit_label") { TakesTouches = false }) { new Thing("Text", _text) };
        _plate.Active = false;
        Add(_plate);
    }

    /// <param name="thing">The text appears below this element, or above it if there is no room.</param>
    /// <param name="text">Shown until <see cref="Hide"/> is called for the element, or another text replaces it.</param>
    public void Show(Thing thing, string text)
    {
        _shown = thing;
        _text.Text = text;
        _plate.Active = true;
        _plate.Box!.Size = Thing.Box!.Size; // the text is measured in a wide box first, so that it has no line breaks
        var size = _text.Extent + 2 * new Vector2(Margin, Rim);
        var room = Thing.Box.Size;
        var area = thing.Box!.Rect;
        var foot = Thing.FromWorld(thing.PointToWorld(new(area.Center.X, area.Y)));
        var place = foot - new Vector2(0, Gap + size.Y / 2);
        if (place.Y - size.Y / 2 < -room.Y / 2) place.Y = Thing.FromWorld(thing.PointToWorld(new(area.Center.X, area.Top))).Y + Gap + size.Y / 2;
        var max = (room - size) / 2 - new Vector2(Gap);
        (_plate.Box.Size, _plate.Position) = (size, Vector2.Clamp(place, -max, max));
    }

    /// <summary>Hides the text if it belongs to this element.</summary>
    public void Hide(Thing thing)
    {
        if (_shown == thing) _plate.Active = false;
    }
}
