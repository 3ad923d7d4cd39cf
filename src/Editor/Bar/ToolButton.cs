using Dovudaz.View;

namespace Custom;

internal sealed class ToolButton : Part
{
    public const float Width = 44;

    private const float SignSize = 30;
    private const float DisabledAlpha = 0.45f;

    private readonly Tool _tool;
    private readonly Image _plate = new("edit_tool");
    private readonly Image _sign;
    private readonly CustomButton _button;
    private bool _isTipped;

    public ToolButton(Tool tool, Box place) : base(tool.Icon!, place)
    {
        _tool = tool;
        _sign = new(tool.Icon!) { TakesTouches = false, Shape = ImageShape.Fitted };
        _button = new(() =>
        {
            if (tool.IsUsable()) tool.Key.Method();
        });
        Add(_plate, _button);
        Add(new Thing("Sign", new Box(SignSize, SignSize, 0, 2), _sign));
    }

    protected override void OnUpdate()
    {
        _sign.Tint = Color.White.WithAlpha(_tool.IsUsable() ? 1 : DisabledAlpha);
        if (_button.Look != ButtonLook.Pressed) _plate.Picture = World.Pictures[_tool.IsOn() ? "edit_tool_on" : "edit_tool"];
        if (_isTipped == _button.IsUnderPointer) return;
        _isTipped = _button.IsUnderPointer;
        var tips = Thing.FindAbove<EditView>()!.Tips;
        if (_isTipped) tips.Show(Thing, _tool.Key.Tooltip);
        else tips.Hide(Thing);
    }
}
