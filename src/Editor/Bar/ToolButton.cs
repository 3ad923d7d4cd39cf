using Dovudaz.View;

namespace Custom;

internal sealed class ToolButton : Part
{
    public const float Width = 44;

    private const float IconSize = 30;
    private const float DisabledAlpha = 0.45f;

    private readonly Tool _tool;
    private readonly Image _background = new("edit_tool");
    private readonly Image _icon;
    private readonly CustomButton _button;
    private bool _showsTooltip;

    public ToolButton(Tool tool, Box place) : base(tool.Icon!, place)
    {
        _tool = tool;
        _icon = new(tool.Icon!) { TakesTouches = false, Shape = ImageShape.Fitted };
        _button = new(() =>
        {
            if (tool.IsUsable()) tool.Key.Method();
        });
        Add(_background, _button);
        Add(new Thing("Icon", new Box(IconSize, IconSize, 0, 2), _icon));
    }

    protected override void OnUpdate()
    {
        _icon.Tint = Color.White.WithAlpha(_tool.IsUsable() ? 1 : DisabledAlpha);
        if (_button.Look != ButtonLook.Pressed) _background.Picture = World.Pictures[_tool.IsOn() ? "edit_tool_on" : "edit_tool"];
        if (_showsTooltip == _button.IsUnderPointer) return;
        _showsTooltip = _button.IsUnderPointer;
        var tips = Thing.FindAbove<EditView>()!.Tips;
        if (_showsTooltip) tips.Show(Thing, _tool.Key.Tooltip);
        else tips.Hide(Thing);
    }
}
