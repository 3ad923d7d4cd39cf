using System.Reflection;

namespace Coppermere.OldToolkit;

/// <summary>Calls a method by its name on all traits of a thing: the way in which the old screens hear of everything.</summary>
internal static class Messages
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <param name="thing">Whose traits may have the method.</param>
    /// <param name="message">The method's name.</param>
    /// <param name="argument">For methods that take one.</param>
    /// <param name="isRequired">It is an error if nobody has the method.</param>
    public static void Send(this Thing thing, string message, object? argument = null, bool isRequired = false)
    {
        var isHeard = false;
        foreach (var trait in thing.Traits.ToArray())
        {
            if (MethodOf(trait, message) is not { } method) continue;
            isHeard = true;
            Guarded.Call(trait, trait => Call(trait, method, argument));
        }
        if (isRequired && !isHeard) Debugger.Error($"SendMessage {message} on {thing} has no receiver!");
    }

    /// <summary>Runs a method that takes its time, and ends with it.</summary>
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
