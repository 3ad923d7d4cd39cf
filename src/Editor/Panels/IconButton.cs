/*
 * Draws an icon on a button and shows a tooltip while the pointer is over it. The constructor
 * builds the button and its icon, and OnUpdate then compares the pointer's state with the
 * tooltip's.
 */
using Dovudaz.View;

namespace Custom;

/// <summary>Small button with an icon and a tooltip.</summary>
internal sealed class IconButton : Part
{
    public const float Width = 27;

    private const float IconSize = 20;
    private const float Foot = 3;

    private readonly CustomButton _button;
    private readonly string _tooltip;
    private bool _showsTooltip;

    public IconButton(string icon, string tooltip, Box place, Action clicked) : base(icon, place)
    {
        _tooltip = tooltip;
        _button = new(clicked);
        Add(new Image("edit_button"), _button);
        Add(new Thing("Icon", new Box(IconSize, IconSize, 0, Foot / 2), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted }));
    }

    protected override void OnUpdate()
    {
        // Acts only when the pointer enters or leaves. Without tips above it, the stored state
        // stays unchanged, so a later update tries again.
        if (_showsTooltip == _button.IsUnderPointer || Thing.FindAbove<EditView>()?.Tips is not { } tips) return;
        _showsTooltip = _button.IsUnderPointer;
        if (_showsTooltip) tips.Show(Thing, _tooltip);
        else tips.Hide(Thing);
    }
}
