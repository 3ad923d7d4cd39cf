namespace Custom;

/// <summary>A rolling pin that fills with jam while the player waits.</summary>
public sealed class LoadingBar : Part
{
    private const float Width = 496;
    private const float Inside = Width - 116;
    private const float LeastFill = 34; // narrower, its round ends would meet

    private readonly Thing _fill = new("Fill", Box.Left(LeastFill, 34, x: 58), new Image("splash_fill"));
    private readonly Label _text = new("Loading...", 30, GameText.OnRed);
    private float _value;

    /// <param name="x">From the middle of the screen to the right.</param>
    /// <param name="y">From the middle of the screen upwards.</param>
    public LoadingBar(float x, float y) : base("LoadingBar", new Box(Width, 76, x, y))
    {
        _fill.Box!.Pivot = new(0, 0.5f); // it grows to the right
        Add(new Image("splash_frame"));
        Add(_fill, new Thing("Text", Box.Fill(0, 4, 0, 0), _text));
        Value = 0;
    }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = value;
            _fill.Box!.Size = new(float.Lerp(LeastFill, Inside, value), 34);
        }
    }

    public string Text
    {
        set => _text.Text = value;
    }
}
