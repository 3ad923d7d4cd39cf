using Dovudaz.View;

namespace Custom;

/// <summary>Small button with an icon and a tooltip.</summary>
internal sealed class IconButton : Part
{
    public const float Width = 27;

    private const float SignSize = 20;
    private const float Foot = 3;

    private readonly CustomButton _button;
    private readonly string _tip;
    private bool _isTipped;

    public IconButton(string sign, string tip, Box place, Action clicked) : base(sign, place)
    {
        _tip = tip;
        _button = new(clicked);
        Add(new Image("edit_button"), _button);
        Add(new Thing("Sign", new Box(SignSize, SignSize, 0, Foot / 2), new Image(sign) { TakesTouches = false, Shape = ImageShape.Fitted }));
    }

    protected override void OnUpdate()
    {
        if (_isTipped == _button.IsUnderPointer || Thing.FindAbove<EditView>()?.Tips is not { } tips) return;
        _isTipped = _button.IsUnderPointer;
        if (_isTipped) tips.Show(Thing, _tip);
        else tips.Hide(Thing);
    }
}
