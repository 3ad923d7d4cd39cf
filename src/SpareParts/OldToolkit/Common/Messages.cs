using System.Reflection;

namespace Coppermere.OldToolkit;

/// <summary>Calls a method by its name on all traits of a thing. This is how the old screens receive their events.</summary>
internal static class Messages
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <param name="thing">Thing whose traits may have the method.</param>
    /// <param name="message">Name of the method.</param>
    /// <param name="argument">Passed to methods that have a parameter.</param>
    /// <param name="isRequired">Logs an error if no trait has the method.</param>
    public static void Send(this Thing thing, string message, object? argument = null, bool isRequired = false)
    {
        var isReceived = false;
        foreach (var trait in thing.Traits.ToArray())
        {
            if (MethodOf(trait, message) is not { } method) continue;
            isReceived = true;
            Guarded.Call(trait, trait => Call(trait, method, argument));
        }
        if (isRequired && !isReceived) Debugger.Error($"SendMessage {message} on {thing} has no receiver!");
    }

    /// <summary>Calls an asynchronous method by its name and returns its task.</summary>
    public static Task Run(this Trait trait, string routine, object? argument) => MethodOf(trait, routine) is { } method
        ? Guarded.Call(trait, trait => Call(trait, method, argument) as Task ?? Task.CompletedTask)
        : Fail($"{trait} has no routine {routine}.");

    private static MethodInfo? MethodOf(Trait trait, string name)
    {
        for (var type = trait.GetType(); type is not null && type != typeof(Trait); type = type.BaseType)
            if (type.GetMethod(name, Any | BindingFlags.DeclaredOnly) is { } method) return method;
        return null;
    }

    private static object? Call(Trait trait, MethodInfo method, object? argument) =>
        method.Invoke(trait, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? [] : [argument], null);

    private static Task Fail(string message)
    {
        Debugger.Error(message);
        return Task.CompletedTask;
    }
}
