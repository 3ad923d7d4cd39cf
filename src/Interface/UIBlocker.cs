namespace Custom;

/// <summary>Blocks all touches behind a popup or panel. It is a component of that popup, and disappears with it.</summary>
/// <param name="onClick">Called when the pointer is pressed outside the popup's content.</param>
public sealed class UIBlocker(Action? onClick = null) : Touchable
{
    protected override void OnPressed() => onClick?.Invoke();

    protected override void OnCreated()
    {
        if (Thing.Find<Image>() is null) Thing.Add(new TouchArea());
    }
}
