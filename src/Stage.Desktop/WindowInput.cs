using Microsoft.Xna.Framework.Input;

namespace Coppermere.Stage.Desktop;

/// <summary>Tells the stage what mouse, wheel and keys do in the window.</summary>
internal sealed class WindowInput(Input input)
{
    private const float StepOfWheel = 120;

    private static readonly (Keys Theirs, Key Ours)[] KnownKeys =
        [.. Enum.GetValues<Key>().Where(key => Enum.TryParse<Keys>(key.ToString(), out _)).Select(key => (Enum.Parse<Keys>(key.ToString()), key))];

    private MouseState _mouse;
    private KeyboardState _keys;

    public void Report(CanvasFit fit, bool hasFocus)
    {
        var mouse = Mouse.GetState();
        var point = fit.ToWorld(mouse.X, mouse.Y);
        if (mouse.Position != _mouse.Position) input.ReportMove(point);
        if (mouse.LeftButton != _mouse.LeftButton)
        {
            if (mouse.LeftButton == ButtonState.Pressed && hasFocus) input.ReportDown(point);
            if (mouse.LeftButton == ButtonState.Released) input.ReportUp(point);
        }
        if (mouse.ScrollWheelValue != _mouse.ScrollWheelValue)
            input.ReportWheel((mouse.ScrollWheelValue - _mouse.ScrollWheelValue) / StepOfWheel);
        _mouse = mouse;

        var keys = Keyboard.GetState();
        if (keys == _keys) return;
        foreach (var (theirs, ours) in KnownKeys)
        {
            if (keys.IsKeyDown(theirs) == _keys.IsKeyDown(theirs)) continue;
            if (keys.IsKeyDown(theirs)) input.ReportKeyDown(ours);
            else input.ReportKeyUp(ours);
        }
        _keys = keys;
    }
}
