namespace Tarnwick;

public static class PlatformExtension
{
    extension(Platform)
    {
        public static void SafeCallback(Action? callback) => callback?.Invoke();

        public static void SafeCallback<T>(Action<T>? callback, T argument) => callback?.Invoke(argument);

        public static void SafeCallback<T1, T2>(Action<T1, T2>? callback, T1 first, T2 second) => callback?.Invoke(first, second);
    }
}
