using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using VovUzorudid.DeepLink;
using VovUzorudid.Store;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick.Native;

/// <summary>A computer with a window, a browser and a clipboard. It has no camera, and no album that the game may open.</summary>
/// <param name="copy">Puts a text where other programs can take it from.</param>
/// <param name="screen">Tells its size in pixels.</param>
public sealed class DesktopExt(Action<string>? copy = null, Func<Vector2>? screen = null) : NativeInterfaceBase
{
    private static readonly string[] PageSchemes = ["https", "http", "market", "amzn", "ms-windows-store", "mailto"];

    public override string GetCurrentLocaleID() => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>"24.0101.00" is 24010100.</summary>
    public override int GetBundleVersionCode() =>
        int.TryParse(GetBundleVersion().Replace(".", ""), CultureInfo.InvariantCulture, out var code) ? code : 0;

    public override string VendorIdentifier() => DeviceIdentity.VendorIdentifier(AdvertiserIdentifier);

    public override Vector2 GetDeviceSize() => screen?.Invoke() ?? default;

    public override bool CanOpenURL(string url) => AddressOf(url) is not null;

    public override bool OpenURL(string url)
    {
        if (AddressOf(url) is not { } address) return false;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception error)
        {
            Debugger.Error($"{url} can't be shown: {error.Message}");
            return false;
        }
    }

    public override bool OpenStore(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Details);

    public override bool OpenReviewPage(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Review);

    public override bool HasCamera() => false;

    /// <summary>The player pastes it wherever he likes. A picture stays here.</summary>
    public override Task<bool> ShowShare(string title, string message, byte[]? picture)
    {
        copy?.Invoke(message);
        return Task.FromResult(copy is not null);
    }

    public override float GetUsedMemoryByMegabytes() => Environment.WorkingSet / (1024f * 1024);

    // Nothing else is started for an address that came from elsewhere.
    private static Uri? AddressOf(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && (PageSchemes.Contains(address.Scheme) || address.Scheme.EndsWith(DeepLinkConstant.End, StringComparison.Ordinal)) ? address : null;
}
