namespace Custom;

/// <summary>Shows an amount with an icon, and optionally a plus button for getting more.</summary>
public class CurrencyBar : Part
{
    private const float IconSize = 58;
    private const float PlusSize = 44;
    private const float CountSeconds = 0.35f;

    private readonly Image _picture;
    private readonly Label _text = new("", 32, GameText.OnCream) { Shrinks = true };
    private Motion? _counting;
    private int? _count;
    private int _shown;

    /// <param name="place">The height must be 52 canvas units.</param>
    /// <param name="clicked">Called on a click. Null for a bar without a plus button.</param>
    public CurrencyBar(string name, string icon, Box place, Action? clicked = null) : base(name, place)
    {
        _picture = new(icon) { TakesTouches = false, Shape = ImageShape.Fitted };
        Icon = new("Icon", Box.Left(IconSize, IconSize, x: -4), _picture);
        Add(new Image("bar_currency"));
        Add(Icon, new Thing("Text", Box.Fill(IconSize - 8, 0, PlusSize, 0), _text)); // leaves room for the plus button even if there is none
        if (clicked is null) return;
        Add(new CustomButton(clicked));
        Add(new Thing("Plus", Box.Right(PlusSize, PlusSize, x: 1), new Image("plus") { TakesTouches = false }));
    }

    public Thing Icon { get; }

    /// <summary>Amount to show. The first one after the bar has appeared is shown at once. Then the number counts up or down to each new amount.</summary>
    public int Count
    {
        set
        {
            if (value == _count) return;
            _counting?.Stop();
            if (_count is null) Write(value);
            else _counting = Thing.Run(_shown, value, CountSeconds, count => Write((int)MathF.Round(count)));
            _count = value;
        }
    }

    /// <summary>Text that is shown instead of the amount.</summary>
    public string Text
    {
        set => _text.Text = value;
    }

    protected override void OnEnabled() => _count = null;

    protected void ShowPicture(string name) => _picture.Picture = World.Pictures[name];

    private void Write(int count)
    {
        _shown = count;
        _text.Write($"{count:N0}");
    }
}
