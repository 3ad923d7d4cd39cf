namespace Coppermere.Stage;

/// <param name="FadeDuration">Seconds to fade from one color to the next.</param>
public sealed record ButtonColors(Color Normal, Color Highlighted, Color Pressed, Color Disabled, float FadeDuration = 0.1f);

/// <summary>
/// Button that tints everything inside it, including labels, while it is highlighted, pressed or disabled. Parts that are added after the
/// first change of color aren't tinted.
/// </summary>
public sealed class ButtonGraphics(ButtonColors colors, Action? clicked = null) : Button(clicked)
{
    private List<Drawable>? _graphics;

    protected override void OnLookChanged()
    {
        base.OnLookChanged();
        var color = Look switch
        {
            ButtonLook.Highlighted => colors.Highlighted,
            ButtonLook.Pressed => colors.Pressed,
            ButtonLook.Disabled => colors.Disabled,
            _ => colors.Normal,
        };
        foreach (var graphic in _graphics ??= Thing.FindAllBelow<Drawable>(hiddenToo: true)) graphic.TintTo(color, colors.FadeDuration);
    }
}
