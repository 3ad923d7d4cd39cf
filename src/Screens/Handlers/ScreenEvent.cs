using System.Runtime.CompilerServices;

namespace VelModule.SceneBase;

/// <summary>Static events for all screens of one kind. Other threads can subscribe too: this takes effect at the start of the next frame.</summary>
public abstract class ScreenEvent<T> where T : ScreenEvent<T>
{
    public static event Action? OnWillEnter { add => Change(() => Current.WillEnter += value); remove => Change(() => Current.WillEnter -= value); }

    public static event Action? OnDidEnter { add => Change(() => Current.DidEnter += value); remove => Change(() => Current.DidEnter -= value); }

    public static event Action? OnWillLeave { add => Change(() => Current.WillLeave += value); remove => Change(() => Current.WillLeave -= value); }

    public static event Action? OnDidLeave { add => Change(() => Current.DidLeave += value); remove => Change(() => Current.DidLeave -= value); }

    private static Listeners Current => GameLoop.Current.GetSingleton<Listeners>();

    private static void Change(Action change)
    {
        if (GameLoop.HasCurrent) change();
        else GameLoop.Main.FrameQueue.Post(change);
    }

    public static void PublishOnWillEnter() => Publish(Current.WillEnter);

    public static void PublishOnDidEnter() => Publish(Current.DidEnter);

    public static void PublishOnWillLeave() => Publish(Current.WillLeave);

    public static void PublishOnDidLeave() => Publish(Current.DidLeave);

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
