namespace Custom;

/// <summary>Tells on a plate how much there is of something. Where there is a way to more, a plus leads there.</summary>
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

    /// <param name="name">The name of its thing.</param>
    /// <param name="icon">The name of its picture.</param>
    /// <param name="place">52 units high.</param>
    /// <param name="more">Leads to more of it; null if nothing does.</param>
    public CurrencyBar(string name, string icon, Box place, Action? more = null) : base(name, place)
    {
        _picture = new(icon) { TakesTouches = false, Shape = ImageShape.Whole };
        Icon = new("Icon", Box.Left(IconSize, IconSize, x: -4), _picture);
        Add(new Image("bar_currency"));
        Add(Icon, new Thing("Text", Box.Fill(IconSize - 8, 0, PlusSize, 0), _text)); // with and without a plus: such bars fade over each other
        if (more is null) return;
        Add(new CustomButton(more));
        Add(new Thing("Plus", Box.Right(PlusSize, PlusSize, x: 1), new Image("plus") { TakesTouches = false }));
    }

    /// <summary>Its picture on the left end.</summary>
    public Thing Icon { get; }

    /// <summary>It counts up or down to a new number.</summary>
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

    /// <summary>Instead of a number.</summary>
    public string Text
    {
        set => _text.Text = value;
    }

    protected void ShowPicture(string name) => _picture.Picture = World.Pictures[name];

    private void Write(int count)
    {
        _shown = count;
        _text.Write($"{count:N0}");
    }
}
