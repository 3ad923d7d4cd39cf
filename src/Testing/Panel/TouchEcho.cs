namespace VelModule.Probeboard;

/// <summary>Logs each touch, so that testers can tell what they did.</summary>
public sealed class TouchEcho : Trait
{
    private const string Name = "TouchEcho";

    public static bool IsOn
    {
        get => Root.Child(Name) is not null;
        set
        {
            if (value == IsOn) return;
            if (value) Root.Add(new Thing(Name, new TouchEcho()));
            else Root.Child(Name)!.DestroyNow();
        }
    }

    private static Thing Root => World.Current.Scenes.Lasting.Root;

    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.PointerWentDown || input.PointerWentUp)
            Debugger.Info($"Touch {(input.PointerWentDown ? "began" : "ended")} at {input.Pointer}");
    }
}
