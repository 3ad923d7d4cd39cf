namespace Custom;

/// <summary>
/// Takes all touches that miss what lies before it. It belongs to the popup or panel that it guards, and so goes with it.
/// </summary>
/// <param name="onClick">Called as soon as the pointer goes down beside.</param>
public sealed class UIBlocker(Action? onClick = null) : Touchable
{
    protected override void OnPressed() => onClick?.Invoke();

    protected override void OnCreated()
    {
        if (Thing.Find<Image>() is null) Thing.Add(new TouchArea());
    }
}
