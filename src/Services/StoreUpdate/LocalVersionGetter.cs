using Tarnwick;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

/// <summary>Tells the version that is played.</summary>
public static class LocalVersionGetter
{
    public static VelVersion Get() => new(NativeInterface.GetBundleVersion(), NativeInterface.GetBundleVersionCode());
}
