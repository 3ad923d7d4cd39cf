namespace Custom;

/// <summary>Something that the player ticks, with the words that belong to it. A click on these counts too.</summary>
public sealed class CheckBox : Part
{
    private const float Gap = 16; // before the words

    private readonly WidgetStyle _style;
    private readonly Image _sign;
    private readonly Action _changed;

    /// <param name="words">Beside the box, at the right edge.</param>
    /// <param name="changed">Told after each click.</param>
    /// <param name="style">Null for what players see.</param>
    public CheckBox(Thing words, Action changed, WidgetStyle? style = null)
        : base("CheckBox", new Box(IndentIn(style) + words.Box!.Size.X, Math.Max((style ?? WidgetStyle.Game).CheckSize.Y, words.Box.Size.Y)))
    {
        (_style, _changed) = (style ?? WidgetStyle.Game, changed);
        _sign = new(_style.Check) { TakesTouches = false };
        Add(new TouchArea(), new CustomButton(Flip));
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

    /// <summary>How far the words stand from the left.</summary>
    public static float IndentIn(WidgetStyle? style = null) => (style ?? WidgetStyle.Game).CheckSize.X + Gap;

    private void Flip()
    {
        IsOn = !IsOn;
        _changed();
    }
}
