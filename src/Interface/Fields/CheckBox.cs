namespace Custom;

/// <summary>Check box with a label. A click on the label counts, too.</summary>
public sealed class CheckBox : Part
{
    private const float Gap = 16; // between the box and the label

    private readonly WidgetStyle _style;
    private readonly Image _sign;
    private readonly Action _changed;

    /// <param name="words">The label. Its box must be aligned to the right edge.</param>
    public CheckBox(Thing words, Action changed, WidgetStyle? style = null)
        : base("CheckBox", new Box(IndentIn(style) + words.Box!.Size.X, Math.Max((style ?? WidgetStyle.Game).CheckSize.Y, words.Box.Size.Y)))
    {
        (_style, _changed) = (style ?? WidgetStyle.Game, changed);
        _sign = new(_style.Check) { TakesTouches = false };
        Add(new TouchArea(), new CustomButton(Toggle));
        Add(new Thing("Sign", Box.Left(_style.CheckSize.X, _style.CheckSize.Y), _sign), words);
    }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            _sign.Picture = World.Current.Pictures[value ? _style.CheckedCheck : _style.Check];
        }
    }

    /// <summary>Distance of the label from the left edge.</summary>
    public static float IndentIn(WidgetStyle? style = null) => (style ?? WidgetStyle.Game).CheckSize.X + Gap;

    private void Toggle()
    {
        IsOn = !IsOn;
        _changed();
    }
}
