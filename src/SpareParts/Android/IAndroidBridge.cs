namespace Tarnwick.Native;

/// <summary>Gives access to Java code on an Android phone. Types, methods and fields are identified by their Java names.</summary>
public interface IAndroidBridge
{
    /// <summary>The Android activity that shows the game.</summary>
    object Activity { get; }

    object New(string type, params object[] arguments);

    /// <param name="target">An object, or the name of a type for its static members.</param>
    /// <returns>Null for methods without a result.</returns>
    object? Call(object target, string method, params object?[] arguments);

    /// <inheritdoc cref="Call"/>
    object? Read(object target, string field);

    /// <summary>Creates a Java listener of this type that forwards its calls. The phone may call it on any thread.</summary>
    object Listen(string type, NativeInterfaceManager listener);
}
