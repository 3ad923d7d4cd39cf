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
        if (World.Input.Fingers is [var first, ..]) Debugger.Info($"EI] {first.Phase} ({first.Point.X},{first.Point.Y})");
    }
}
