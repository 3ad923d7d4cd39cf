namespace Custom;

/// <summary>The number of the level, on a ribbon that tells how hard it is.</summary>
public sealed class LevelRibbon
{
    private readonly Image _ribbon = new() { TakesTouches = false };
    private readonly Label _number = new("", 44);

    /// <param name="x">From the middle of whatever it hangs on.</param>
    /// <param name="y">Likewise.</param>
    /// <param name="size">Beside that above the board.</param>
    public LevelRibbon(float x, float y, float size = 1)
    {
        Thing = new("Title", new Box(280, 101, x, y), _ribbon) { new Thing("Text", Box.Fill(0, 10, 0, 0), _number) };
        Thing.Scale = new(size);
    }

    public Thing Thing { get; }

    public void Show(int level, Theme theme)
    {
        _ribbon.Picture = Thing.World.Pictures[theme.Title];
        _number.Style = theme.OnTitle;
        _number.Write($"LEVEL {level}");
    }
}
