namespace Custom;

/// <summary>A button that is heard.</summary>
public sealed class ClickButton(Action clicked) : Button
{
    protected override void OnClicked()
    {
        if (!IsUsable) return;
        World.Sounds.Play("button_click");
        clicked();
    }
}
