using System.Runtime.CompilerServices;

namespace VelModule.SceneBase;

/// <summary>Tells that a popup comes or goes, whoever shows it.</summary>
public static class PopupEvent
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
        Debugger.Verbose($"{nameof(PopupEvent)}.{operation} START");
        if (listeners is not null) Guarded.Call(listeners, static listeners => listeners());
    }
}
