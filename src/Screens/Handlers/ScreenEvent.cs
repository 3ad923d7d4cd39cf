using System.Runtime.CompilerServices;

namespace VelModule.SceneBase;

/// <summary>Tells that screens of one kind come or go, whoever shows them.</summary>
public abstract class ScreenEvent<T> where T : ScreenEvent<T>
{
    public static event Action? OnWillEnter;
    public static event Action? OnDidEnter;
    public static event Action? OnWillLeave;
    public static event Action? OnDidLeave;

    public static void PublishOnWillEnter() => Publish(OnWillEnter);

    public static void PublishOnDidEnter() => Publish(OnDidEnter);

    public static void PublishOnWillLeave() => Publish(OnWillLeave);

    public static void PublishOnDidLeave() => Publish(OnDidLeave);

    private static void Publish(Action? listeners, [CallerMemberName] string operation = "")
    {
        Debugger.Verbose($"{typeof(T).Name}.{operation} START");
        if (listeners is not null) Guarded.Call(listeners, static listeners => listeners());
    }
}
