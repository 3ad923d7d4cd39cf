namespace Custom;

/// <summary>Rainbow fruit. On the board its colors rotate slowly under a fixed highlight.</summary>
public sealed class CustomRainbowPieceView : CustomEntityView
{
    private const float TurnSpeed = -24; // speed of the rotation, in degrees per second

    private readonly Sprite _colors = new() { Order = 1 };
    private readonly Sprite _light = new() { Order = 2 };
    private readonly Thing _ball;

    public CustomRainbowPieceView()
    {
        _ball = new("Ball")
        {
            new Thing("Colors", _colors, new ShineRotate(TurnSpeed)) { Position = new(0, -3.6f), Scale = new(Picture.PerWorldUnit) },
            new Thing("Light", _light) { Scale = new(Picture.PerWorldUnit) },
        };
        Body.Thing.Add(_ball);
    }

    protected override void Redraw()
    {
        base.Redraw();
        _ball.Active = DrawMode == DrawMode.GAME;
        (_colors.Picture, _light.Picture) = (World.Pictures.Find("rainbow_colors"), World.Pictures.Find("rainbow_light"));
        _colors.Clipping = _light.Clipping = Clipping;
    }
}
