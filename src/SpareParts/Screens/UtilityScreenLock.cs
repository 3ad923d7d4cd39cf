using CoreLock = VelModule.Core.ScreenLock;

namespace VelModule.Utility;

/// <summary>Forwards everything to <see cref="Core.ScreenLock"/>.</summary>
public static class ScreenLock
{
    public static bool IsLock => CoreLock.IsLock;

    public static string Text
    {
        get => CoreLock.Text;
        set => CoreLock.Text = value;
    }

    public static void Lock() => CoreLock.Lock();

    public static void Lock(string message) => CoreLock.Lock(message);

    public static void Lock(bool enableCurtain, string message = "Loading...") => CoreLock.Lock(enableCurtain, message);

    public static void Unlock() => CoreLock.Unlock();
}
