namespace Custom;

/// <summary>Logs each touch, so that testers can tell what they did.</summary>
public sealed class TouchEcho : Trait
{
    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.PointerWentDown || input.PointerWentUp)
            Debugger.Info($"Touch {(input.PointerWentDown ? "began" : "ended")} at {input.Pointer}");
    }
}
