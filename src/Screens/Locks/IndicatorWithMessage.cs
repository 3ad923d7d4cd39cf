namespace VelModule.Core;

/// <summary>Lies over everything and takes all touches; darkens the screen and says why on demand.</summary>
public sealed class IndicatorWithMessage : Trait
{
    public string Text { get; private set; } = "";

    public bool IsShown => Thing.Active;

    public static IndicatorWithMessage Make()
    {
        var cover = new IndicatorWithMessage();
        World.Current.Scenes.Lasting.Root.Add(new Thing(nameof(IndicatorWithMessage), cover) { Active = false });
        return cover;
    }

    public void Show(bool enableCurtain, string message, bool enableIndicator)
    {
        Text = enableCurtain ? message : "";
        Thing.Active = true;
    }

    public void Hide() => Thing.Active = false;
}
