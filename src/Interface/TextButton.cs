namespace Custom;

public sealed class TextButton : Part
{
    private const float LetterShare = 0.46f; // letter size, as a share of the button's height

    private readonly Label _label;

    public TextButton(ButtonStyle style, string text, Box place, Action clicked) : this(style, text, place, new CustomButton(clicked)) { }

    /// <param name="button">Handles the clicks, if a plain <see cref="CustomButton"/> isn't enough.</param>
    public TextButton(ButtonStyle style, string text, Box place, CustomButton button) : base("Button", place)
    {
        _label = new(text, place.Size.Y * LetterShare, style.TextStyle) { Shrinks = true };
        Button = button;
        Add(new Image(style.Picture), Button);
        Add(new Thing("Text", Box.Fill(place.Size.Y / 5, place.Size.Y / 10, place.Size.Y / 5, 0), _label));
    }

    public CustomButton Button { get; }

    /// <inheritdoc cref="Button.IsGuarded"/>
    public bool IsGuarded { init => Button.IsGuarded = value; }

    public string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }

    /// <summary>Pictures that the text refers to by number: "+5 &lt;sprite=0&gt; 70".</summary>
    public IReadOnlyList<Picture> Pictures { init => _label.Pictures = value; }
}
