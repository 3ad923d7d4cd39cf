using Tarnwick;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

/// <summary>Returns the installed version.</summary>
public static class LocalVersionGetter
{
    public static VelVersion Get() => new(NativeInterface.GetBundleVersion(), NativeInterface.GetBundleVersionCode());
}
