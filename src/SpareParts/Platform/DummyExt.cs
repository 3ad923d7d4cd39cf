namespace Tarnwick.Native;

/// <summary>Device without any special features.</summary>
public sealed class DummyExt : NativeInterfaceBase;
