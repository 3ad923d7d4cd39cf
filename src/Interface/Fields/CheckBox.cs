namespace Custom;

/// <summary>Check box with a label. A click on the label also changes its state.</summary>
public sealed class CheckBox : Part
{
    private const float Gap = 16; // distance between the check box and its label

    private readonly WidgetStyle _style;
    private readonly Image _box;
    private readonly Action _changed;

    /// <param name="label">Thing with the text. Its place must have been created with <see cref="Box.Right"/>.</param>
    public CheckBox(Thing label, Action changed, WidgetStyle? style = null)
        : base("CheckBox", new Box(IndentIn(style) + label.Box!.Size.X, Math.Max((style ?? WidgetStyle.Game).CheckSize.Y, label.Box.Size.Y)))
    {
        (_style, _changed) = (style ?? WidgetStyle.Game, changed);
        _box = new(_style.CheckBoxOff) { TakesTouches = false };
        Add(new TouchArea(), new CustomButton(Toggle));
        Add(new Thing("Box", Box.Left(_style.CheckSize.X, _style.CheckSize.Y), _box), label);
    }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            _box.Picture = World.Current.Pictures[value ? _style.CheckBoxOn : _style.CheckBoxOff];
        }
    }

    /// <summary>Returns the distance of the label from the left edge.</summary>
    public static float IndentIn(WidgetStyle? style = null) => (style ?? WidgetStyle.Game).CheckSize.X + Gap;

    private void Toggle()
    {
        IsOn = !IsOn;
        _changed();
    }
}
