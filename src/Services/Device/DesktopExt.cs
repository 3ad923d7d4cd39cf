using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using VovUzorudid.DeepLink;
using VovUzorudid.Store;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick.Native;

/// <summary>Device functions of a desktop computer. There is no camera and no photo album.</summary>
/// <param name="copy">Copies text to the clipboard.</param>
/// <param name="screen">Returns the size of the screen and the window.</param>
public sealed class DesktopExt(Action<string>? copy = null, Func<DesktopScreen>? screen = null) : NativeInterfaceBase
{
    private const int Granted = 2;
    private const float OpenerTimeout = 5; // seconds to wait for the system's error code if no program can open an address

    private static readonly string[] PageSchemes = ["https", "http", "market", "amzn", "ms-windows-store", "mailto"];

    /// <summary>Called with the address of a web page that no program opens.</summary>
    public Action<string>? ShowAddress { get; init; }

    /// <summary>The user's folder for pictures.</summary>
    public string Pictures { get; init; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    public override string GetCurrentLocaleID() => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>The version without dots: "24.0101.00" becomes 24010100.</summary>
    public override int GetBundleVersionCode() =>
        int.TryParse(GetBundleVersion().Replace(".", ""), CultureInfo.InvariantCulture, out var code) ? code : 0;

    public override string VendorIdentifier() => DeviceIdentity.VendorIdentifier(AdvertiserIdentifier);

    public override Vector2 GetContentSize() => screen?.Invoke().Window ?? default;

    public override Vector2 GetDeviceSize() => screen?.Invoke().Size ?? default;

    public override float GetScreenDPI() => screen?.Invoke().DotsPerInch is > 0 and var known ? known : base.GetScreenDPI();

    /// <summary>Always returns 2 (granted): a desktop doesn't ask for permissions.</summary>
    public override int HasPermission(string permission) => Granted;

    public override bool CanOpenURL(string url) => AddressOf(url) is not null;

    public override bool OpenURL(string url)
    {
        if (AddressOf(url) is not { } address) return false;
        try
        {
            if (Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }) is { } opener) Watch(opener, address).Forget();
            return true;
        }
        catch (Win32Exception error)
        {
            ReportFailure(address, error.NativeErrorCode);
            return false;
        }
    }

    /// <summary>Reports a failure if the program that opens the address ends with an error soon after it has started.</summary>
    private async Task Watch(Process opener, Uri address)
    {
        using (opener)
        {
            var hasExited = await GameLoop.Current.Waits.Until(() => opener.HasExited, OpenerTimeout);
            if (hasExited && opener.ExitCode != 0) ReportFailure(address, opener.ExitCode);
        }
    }

    private void ReportFailure(Uri address, int code)
    {
        // The log must not contain the address, because a mailto link contains personal data.
        Debugger.Info($"No program can open \"{address.Scheme}\" links. Error code: {code}");
        if (address.Scheme != Uri.UriSchemeMailto) ShowAddress?.Invoke(address.AbsoluteUri);
    }

    public override bool OpenStore(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Details);

    public override bool OpenReviewPage(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Review);

    public override bool HasCamera() => false;

    /// <summary>Copies the message to the clipboard. A picture is saved to the pictures folder, and its path is added to the message.</summary>
    public override async Task<bool> ShowShare(string title, string message, byte[]? picture)
    {
        if (copy is null) return false;
        var file = picture is null ? null : await SavePicture(picture, string.Join('_', title.Split(Path.GetInvalidFileNameChars())));
        copy(file is null ? message : $"{message}\n{file}");
        return true;
    }

    /// <summary>Never overwrites another picture.</summary>
    /// <returns>Null if the file can't be written.</returns>
    private async Task<string?> SavePicture(byte[] picture, string title)
    {
        var file = Path.Combine(Pictures, title + ".png");
        try
        {
            Directory.CreateDirectory(Pictures);
            for (var number = 2; File.Exists(file); number++) file = Path.Combine(Pictures, $"{title} {number}.png");
            await using var stream = new FileStream(file, FileMode.CreateNew);
            await stream.WriteAsync(picture);
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"Cannot write {file}: {error.Message}");
            return null;
        }
    }

    public override float GetUsedMemoryByMegabytes() => Environment.WorkingSet / (1024f * 1024);

    // Returns null for unknown URL schemes, because addresses may come from outside the game.
    private static Uri? AddressOf(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (PageSchemes.Contains(address.Scheme) || address.Scheme.EndsWith(DeepLinkConstant.SchemeSuffix, StringComparison.Ordinal))
            ? address
            : null;
}

/// <summary>Screen and window of the game.</summary>
/// <param name="Size">Whole screen, in pixels.</param>
/// <param name="Window">Content of the window, in pixels.</param>
/// <param name="DotsPerInch">0 if unknown.</param>
public readonly record struct DesktopScreen(Vector2 Size, Vector2 Window, float DotsPerInch);
