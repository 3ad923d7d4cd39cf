namespace Coppermere.Loop;

/// <summary>Calls callbacks so that an exception in one doesn't stop the others. Exceptions are logged with the name of the object.</summary>
public static class Guarded
{
    /// <summary>Object whose callback is running. When the game hangs, another thread reads it to find the cause.</summary>
    public static object? CurrentTarget { get; private set; }

    /// <summary>Returns false if the callback throws.</summary>
    public static bool Call<T>(T target, Action<T> callback) where T : notnull
    {
        var outer = CurrentTarget;
        if (!typeof(T).IsValueType) CurrentTarget = target;
        try
        {
            callback(target);
            return true;
        }
        catch (Exception error)
        {
            Background.Report(error, target.ToString());
            return false;
        }
        finally
        {
            CurrentTarget = outer;
        }
    }

    public static async Task Call<T>(T target, Func<T, Task> callback) where T : notnull
    {
        try
        {
            await callback(target);
        }
        catch (Exception error)
        {
            Background.Report(error, target.ToString());
        }
    }

    /// <summary>Calls all listeners, even after one has thrown an exception.</summary>
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, static call => call());
    }

    /// <inheritdoc cref="Raise(Action)"/>
    public static void Raise<T>(Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, call => call(argument));
    }

    /// <inheritdoc cref="Raise(Action)"/>
    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, call => call(first, second));
    }
}
