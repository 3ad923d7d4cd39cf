namespace Custom;

/// <summary>Loading bar in the shape of a rolling pin.</summary>
public sealed class LoadingBar : Part
{
    private const float Width = 496;
    private const float MaxFill = Width - 116;
    private const float MinFill = 34; // minimum width, so that the round ends don't overlap

    private readonly Thing _fill = new("Fill", Box.Left(MinFill, 34, x: 58), new Image("splash_fill"));
    private readonly Label _text = new("Loading...", 30, GameText.OnRed);
    private float _value;

    /// <param name="x">Distance from the center of the screen, to the right.</param>
    /// <param name="y">Distance from the center of the screen, upwards.</param>
    public LoadingBar(float x, float y) : base("LoadingBar", new Box(Width, 76, x, y))
    {
        _fill.Box!.Pivot = new(0, 0.5f); // the bar grows to the right
        Add(new Image("splash_frame"));
        Add(_fill, new Thing("Text", Box.Fill(0, 4, 0, 0), _text));
        Value = 0;
    }

    /// <summary>How much has been loaded, from 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = value;
            _fill.Box!.Size = new(float.Lerp(MinFill, MaxFill, value), 34);
        }
    }

    public string Text
    {
        set => _text.Text = value;
    }
}
