namespace Tarnwick.Native;

/// <summary>Reaches what a phone offers to programs in its own language. Types, methods and fields go by their names there.</summary>
public interface IAndroidBridge
{
    /// <summary>The screen that the game fills.</summary>
    object Activity { get; }

    object New(string type, params object[] arguments);

    /// <param name="target">An object, or the name of a type for what belongs to the type.</param>
    /// <param name="method">Its name.</param>
    /// <param name="arguments">As the method expects them.</param>
    /// <returns>Null for a method that answers nothing.</returns>
    object? Call(object target, string method, params object?[] arguments);

    /// <inheritdoc cref="Call"/>
    object? Read(object target, string field);

    /// <summary>What can be handed to the phone in place of a listener of that type. The phone may call it on any thread.</summary>
    object Listen(string type, NativeInterfaceManager listener);
}
