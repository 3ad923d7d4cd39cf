using System.Runtime.CompilerServices;

namespace VelModule.SceneBase;

/// <summary>Tells that screens of one kind come or go, whoever shows them.</summary>
public abstract class ScreenEvent<T> where T : ScreenEvent<T>
{
    public static event Action? OnWillEnter { add => Here.WillEnter += value; remove => Here.WillEnter -= value; }

    public static event Action? OnDidEnter { add => Here.DidEnter += value; remove => Here.DidEnter -= value; }

    public static event Action? OnWillLeave { add => Here.WillLeave += value; remove => Here.WillLeave -= value; }

    public static event Action? OnDidLeave { add => Here.DidLeave += value; remove => Here.DidLeave -= value; }

    private static Listeners Here => GameLoop.Current.The<Listeners>();

    public static void PublishOnWillEnter() => Publish(Here.WillEnter);

    public static void PublishOnDidEnter() => Publish(Here.DidEnter);

    public static void PublishOnWillLeave() => Publish(Here.WillLeave);

    public static void PublishOnDidLeave() => Publish(Here.DidLeave);

    private static void Publish(Action? listeners, [CallerMemberName] string operation = "")
    {
        Debugger.Verbose($"{typeof(T).Name}.{operation} START");
        if (listeners is not null) Guarded.Call(listeners, static listeners => listeners());
    }

    private sealed class Listeners
    {
        public Action? WillEnter { get; set; }
        public Action? DidEnter { get; set; }
        public Action? WillLeave { get; set; }
        public Action? DidLeave { get; set; }
    }
}
