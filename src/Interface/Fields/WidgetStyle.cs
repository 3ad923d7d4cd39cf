namespace Custom;

/// <summary>Pictures and sizes of text fields, sliders, drop-down lists, scroll bars and check boxes.</summary>
/// <param name="RowHeight">Height of a row in an open drop-down list.</param>
public sealed record WidgetStyle(float LetterSize, float RowHeight)
{
    /// <summary>Style of the game's own screens.</summary>
    public static readonly WidgetStyle Game = new(32, 64)
    {
        Field = "field", FocusedField = "field_focus",
        Track = "slider_track", Fill = "slider_fill", Knob = "slider_knob", TrackHeight = 32, FillHeight = 22, KnobSize = new(56, 60),
        DropDown = "drop_down", List = "field", Row = "list_row_on", ListRim = 8,
        ScrollTrack = "scroll_track", ScrollKnob = "scroll_knob", ScrollWidth = 24,
        CheckBoxOff = "checkbox_off", CheckBoxOn = "checkbox_on", CheckSize = new(59, 62),
    };

    /// <summary>Compact style of the level editor and the tester panel.</summary>
    public static readonly WidgetStyle Compact = new(18, 32)
    {
        Field = "edit_field", FocusedField = "edit_field_focus",
        Track = "edit_slider", Fill = "edit_slider_fill", Knob = "edit_slider_knob", TrackHeight = 12, FillHeight = 12, KnobSize = new(24, 26),
        DropDown = "edit_choice", List = "edit_list", Row = "edit_list_on", ListRim = 6,
        ScrollTrack = "edit_scroll", ScrollKnob = "edit_scroll_knob", ScrollWidth = 12,
        CheckBoxOff = "edit_check", CheckBoxOn = "edit_check_on", CheckSize = new(28, 28),
    };

    public required string Field { get; init; }

    /// <summary>Background of a text field that has the focus.</summary>
    public required string FocusedField { get; init; }

    public required string Track { get; init; }

    public required string Fill { get; init; }

    public required string Knob { get; init; }

    public required float TrackHeight { get; init; }

    public required float FillHeight { get; init; }

    public required Vector2 KnobSize { get; init; }

    public required string DropDown { get; init; }

    /// <summary>Background of an open drop-down list.</summary>
    public required string List { get; init; }

    /// <summary>Background of the selected row in an open drop-down list.</summary>
    public required string Row { get; init; }

    public required float ListRim { get; init; }

    public required string ScrollTrack { get; init; }

    public required string ScrollKnob { get; init; }

    public required float ScrollWidth { get; init; }

    public required string CheckBoxOff { get; init; }

    public required string CheckBoxOn { get; init; }

    public required Vector2 CheckSize { get; init; }
}
