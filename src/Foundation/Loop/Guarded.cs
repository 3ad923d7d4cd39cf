namespace Coppermere.Loop;

/// <summary>One faulty trait must not stop the others: its error is reported with its name, and the frame goes on.</summary>
public static class Guarded
{
    /// <summary>Whose turn it is just now. For who wants to know, from another thread, why the game stands still.</summary>
    public static object? AtWork { get; private set; }

    /// <summary>False if it has failed.</summary>
    public static bool Call<T>(T subject, Action<T> hook) where T : notnull
    {
        var outer = AtWork;
        if (!typeof(T).IsValueType) AtWork = subject;
        try
        {
            hook(subject);
            return true;
        }
        catch (Exception error)
        {
            Background.Report(error, subject.ToString());
            return false;
        }
        finally
        {
            AtWork = outer;
        }
    }

    public static async Task Call<T>(T subject, Func<T, Task> hook) where T : notnull
    {
        try
        {
            await hook(subject);
        }
        catch (Exception error)
        {
            Background.Report(error, subject.ToString());
        }
    }

    /// <summary>Tells all listeners, also those behind one that fails.</summary>
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, static call => call());
    }

    /// <inheritdoc cref="Raise(Action)"/>
    public static void Raise<T>(Action<T>? listeners, T told)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, call => call(told));
    }

    /// <inheritdoc cref="Raise(Action)"/>
    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, call => call(first, second));
    }
}
