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
/// <param name="screen">Tells what the window stands on.</param>
public sealed class DesktopExt(Action<string>? copy = null, Func<DesktopScreen>? screen = null) : NativeInterfaceBase
{
    private const int Granted = 2;
    private const float OpenerPatience = 5; // seconds in which a desktop finds out that it has no program for something

    private static readonly string[] PageSchemes = ["https", "http", "market", "amzn", "ms-windows-store", "mailto"];

    /// <summary>Gets the address of a page when no program of this computer shows it.</summary>
    public Action<string>? ShowAddress { get; init; }

    /// <summary>The player keeps his own pictures there.</summary>
    public string Pictures { get; init; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    public override string GetCurrentLocaleID() => RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>"24.0101.00" is 24010100.</summary>
    public override int GetBundleVersionCode() =>
        int.TryParse(GetBundleVersion().Replace(".", ""), CultureInfo.InvariantCulture, out var code) ? code : 0;

    public override string VendorIdentifier() => DeviceIdentity.VendorIdentifier(AdvertiserIdentifier);

    public override Vector2 GetContentSize() => screen?.Invoke().Window ?? default;

    public override Vector2 GetDeviceSize() => screen?.Invoke().Size ?? default;

    public override float GetScreenDPI() => screen?.Invoke().DotsPerInch is > 0 and var known ? known : base.GetScreenDPI();

    /// <summary>A desktop lets its programs do what they can.</summary>
    public override int HasPermission(string permission) => Granted;

    public override bool CanOpenURL(string url) => AddressOf(url) is not null;

    public override bool OpenURL(string url)
    {
        if (AddressOf(url) is not { } address) return false;
        try
        {
            if (Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }) is { } opener) Follow(opener, address).Forget();
            return true;
        }
        catch (Win32Exception error)
        {
            Miss(address, error.NativeErrorCode);
            return false;
        }
    }

    /// <summary>Desktops hand an address on, and tell a little later if nobody has taken it.</summary>
    private async Task Follow(Process opener, Uri address)
    {
        using (opener)
            if (await GameLoop.Current.Waits.Until(() => opener.HasExited, OpenerPatience) && opener.ExitCode != 0) Miss(address, opener.ExitCode);
    }

    private void Miss(Uri address, int code)
    {
        Debugger.Info($"No program opens \"{address.Scheme}\" here: {code}"); // a letter tells who writes it
        if (address.Scheme != Uri.UriSchemeMailto) ShowAddress?.Invoke(address.AbsoluteUri);
    }

    public override bool OpenStore(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Details);

    public override bool OpenReviewPage(string appid) => StorePages.Of(appid) is { } pages && OpenURL(pages.Review);

    public override bool HasCamera() => false;

    /// <summary>The player pastes it wherever he likes. A picture lies among his own, and the text tells where.</summary>
    public override async Task<bool> ShowShare(string title, string message, byte[]? picture)
    {
        if (copy is null) return false;
        var file = picture is null ? null : await Keep(picture, string.Join('_', title.Split(Path.GetInvalidFileNameChars())));
        copy(file is null ? message : $"{message}\n{file}");
        return true;
    }

    /// <summary>Beside whatever has this title already.</summary>
    /// <returns>Null where it can't be kept.</returns>
    private async Task<string?> Keep(byte[] picture, string title)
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
            Debugger.Error($"{file} can't be written: {error.Message}");
            return null;
        }
    }

    public override float GetUsedMemoryByMegabytes() => Environment.WorkingSet / (1024f * 1024);

    // Nothing else is started for an address that came from elsewhere.
    private static Uri? AddressOf(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (PageSchemes.Contains(address.Scheme) || address.Scheme.EndsWith(DeepLinkConstant.End, StringComparison.Ordinal))
            ? address
            : null;
}

/// <summary>What the game's window stands on.</summary>
/// <param name="Size">The whole screen, in pixels.</param>
/// <param name="Window">What the window shows, in pixels.</param>
/// <param name="DotsPerInch">0 where nobody knows.</param>
public readonly record struct DesktopScreen(Vector2 Size, Vector2 Window, float DotsPerInch);
