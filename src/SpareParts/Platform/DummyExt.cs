namespace Tarnwick.Native;

/// <summary>Device that supports none of the optional functions, such as sharing or taking photos.</summary>
public sealed class DummyExt : NativeInterfaceBase;
