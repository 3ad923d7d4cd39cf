namespace Tarnwick.Native;

/// <summary>A device of which nothing is known.</summary>
public sealed class DummyExt : NativeInterfaceBase;
