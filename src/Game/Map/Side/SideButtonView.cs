namespace Custom;

/// <summary>Shows a button at the side of the map while its offer or event is available.</summary>
internal sealed class SideButtonView : Part
{
    private const float RibbonSize = 78;
    private const float LineHeight = 26;
    private const float GainDistance = 120;

    private readonly SideButton _button;
    private readonly Image _picture = new() { TakesTouches = false, Shape = ImageShape.Fitted };
    private readonly Label _text = new("", 24, GameText.OnBoard);
    private readonly Thing _caption;
    private readonly Gauge _gauge = Gauge.WithoutBack(new(82, 24));
    private int _filled = -1; // count that the gauge shows; -1 before the first update

    public SideButtonView(SideButton button) : base(button.Name, new Box(92, 118))
    {
        _button = button;
        var plate = new Thing("Plate", Box.Top(84, 88), new Image("button_side"), new CustomButton(() => button.Open().Forget()))
        {
            new Thing("Picture", new Box(72, 72, 0, 4), _picture),
            new Badge(button.Badge).Thing,
        };
        if (button.Ribbon.Length > 0) plate.Add(Ribbon(button.Ribbon));
        _caption = new("Label", Box.Top(92, 34, y: 84), new Image("label_dark") { TakesTouches = false })
        {
            _gauge.Thing, new Thing("Text", Box.Fill(0, 2, 0, 0), _text),
        };
        Add(plate, _caption);
    }

    private static Thing Ribbon(string text) => new("Ribbon", Box.TopRight(RibbonSize, RibbonSize, -6, -6), new Image("badge_sale") { TakesTouches = false })
    {
        new Thing("Text", Box.TopLeft(60, 30, 0.69f * RibbonSize - 30, 0.31f * RibbonSize - 15), new Label(text, 23, GameText.OnRed)) { Angle = -45 },
    };

    /// <summary>The button is shown even if its column has no room for all buttons.</summary>
    public bool ComesFirst => _button.IsOnlyWay && _button.IsShown();

    /// <param name="hasRoom">False if the column is full.</param>
    public void Refresh(bool hasRoom)
    {
        Thing.Active = hasRoom && _button.IsShown();
        if (!Thing.Active) return;
        if ((UpdateProgress() ?? _button.Text()) is var text && text != _text.Text) Write(text);
        _picture.Picture = World.Current.Pictures[_button.Picture()];
    }

    /// <summary>Makes newly collected items hop into the gauge.</summary>
    public async Task Gain(bool fromRight)
    {
        if (_button.CollectController() is not { NewProgress: > 0 } controller) return;
        if (!Thing.Active)
        {
            controller.SetSeen(); // no items fly to a button that has no room, so it shows the whole count as soon as it appears
            return;
        }
        var gain = new Thing("Gain", new Box(80, 80, fromRight ? GainDistance : -GainDistance, 12),
            new Image(_button.Icon()) { TakesTouches = false, Shape = ImageShape.Fitted })
        {
            new Thing("Count", Box.Bottom(130, 44, y: -22), new Label($"+{controller.NewProgress}", 40, GameText.OnBoard)),
        };
        Add(gain);
        try
        {
            await gain.CustomEnlarge(0.4f);
            if (!IsLive) return;
            await Wait.Seconds(0.3f, WhileLive);
            _ = gain.ScaleTo(0.6f, 0.5f);
            await gain.JumpTo(new(0, 12), 100, 0.5f);
        }
        finally
        {
            gain.Destroy(); // even if the map is redrawn before the items have arrived
        }
        controller.SetSeen();
        Landing.Show(_picture.Thing);
        Refresh(hasRoom: true);
    }

    /// <summary>Updates the gauge, except for items that are still flying in. Returns the progress as a text while items are flying, otherwise null.</summary>
    private string? UpdateProgress()
    {
        if (_button.Progress?.Invoke() is not var (count, goal)) return null;
        var arriving = _button.CollectController()?.NewProgress ?? 0;
        count -= arriving;
        if (count != _filled) _gauge.UpdateGauge((float)count / goal, instant: _filled < 0).Forget();
        _filled = count;
        return arriving > 0 ? $"{count}/{goal}" : null;
    }

    private void Write(string text)
    {
        _text.Text = text;
        var extraHeight = text.Count(letter => letter == '\n') * LineHeight;
        (_caption.Box!.Size, _caption.Box.Offset) = (new(92, 34 + extraHeight), new(0, -84 - (34 + extraHeight) / 2));
        Thing.Box!.Size = new(92, 118 + extraHeight);
    }
}
