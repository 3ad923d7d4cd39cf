namespace VelModule.Lynxwood;

/// <summary>
/// Darkens the screen behind popups. After a popup closes, the screen stays dark for a moment, and
/// the next popup starts from that darkness. This avoids a flash between two popups.
/// </summary>
internal sealed class Curtain
{
    public const float DefaultAlpha = 0.75f;

    private const float LingerSeconds = 0.15f;

    private readonly Image _dark = Image.Of(Color.Black);
    private readonly Thing _canvas;
    private Motion? _fading;

    public Curtain()
    {
        _dark.TakesTouches = false;
        _canvas = new("Curtain", new Canvas { SortingLayer = "Front" }) { new Thing("Dark", Box.Everywhere(), _dark) };
        _canvas.Active = false;
        World.Current.Scenes.Persistent.Root.Add(_canvas);
    }

    public static void FadeIn(Image? curtain, float alpha, float seconds)
    {
        if (curtain is null) return;
        curtain.Tint = Color.Black.WithAlpha(World.Current.GetSingleton<Curtain>().StopLingering());
        curtain.FadeTo(alpha, seconds);
    }

    /// <param name="seconds">Duration of the popup's closing animation.</param>
    public static void FadeOut(Image? curtain, float seconds)
    {
        if (curtain is null) return;
        World.Current.GetSingleton<Curtain>().Linger(curtain.Tint.A, seconds);
        curtain.Tint = Color.Black.WithAlpha(0);
    }

    private void Linger(float alpha, float seconds)
    {
        _fading?.Stop();
        _dark.Tint = Color.Black.WithAlpha(alpha);
        _canvas.Active = true;
        _fading = _dark.FadeTo(0, LingerSeconds).After(seconds).Then(() => _canvas.Active = false);
    }

    private float StopLingering()
    {
        if (!_canvas.Active) return 0;
        _fading?.Stop();
        _canvas.Active = false;
        return _dark.Tint.A;
    }
}
