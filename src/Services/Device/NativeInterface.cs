using System.Numerics;
using Tarnwick.Native;

namespace Tarnwick;

/// <summary>
/// Functions of the device that the game runs on. If the game itself opens a page, the player's way back doesn't count as a return to the
/// game (see <see cref="Platform.SetRecoverPoint"/>).
/// </summary>
public static class NativeInterface
{
    private const float MinTabletSize = 6; // diagonal in inches

    /// <summary>Shows alerts to the player. While null, every question is answered with false.</summary>
    public static IAlerts? Alerts
    {
        get => Current.Alerts;
        set => Current.Alerts = value;
    }

    /// <summary>The device; each platform has its own implementation.</summary>
    public static NativeInterfaceBase Device
    {
        get => Current.Device;
        set => Current.Device = value;
    }

    public static float ScreenDPI => GetScreenDPI();

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <inheritdoc cref="NativeInterfaceBase.IsMusicPlaying"/>
    public static bool IsMusicPlaying() => Device.IsMusicPlaying();

    /// <inheritdoc cref="NativeInterfaceBase.GetCurrentLocaleID"/>
    public static string GetCurrentLocaleID() => Device.GetCurrentLocaleID();

    public static string GetBundleVersion() => Device.GetBundleVersion();

    /// <inheritdoc cref="NativeInterfaceBase.GetBundleVersionCode"/>
    public static int GetBundleVersionCode() => Device.GetBundleVersionCode();

    public static int GetAndroidAPILevel() => Device.GetAndroidAPILevel();

    public static string GetBundleIdentifier() => Device.GetBundleIdentifier();

    /// <inheritdoc cref="NativeInterfaceBase.VendorIdentifier"/>
    public static string VendorIdentifier() => Device.VendorIdentifier();

    /// <summary>Raw ID of the device. Never send it: use <see cref="VendorIdentifier"/> instead.</summary>
    public static string StaticAdvertiserIdentifier() => DeviceIdentity.StaticAdvertiserIdentifier(Device.AdvertiserIdentifier);

    /// <summary>Advertising ID of the device, or a random ID if there is none.</summary>
    public static string AdvertiserIdentifier() =>
        Device.AdvertiserIdentifier() is not NativeInterfaceBase.Unknown and var id ? id : Profile.UUID;

    /// <inheritdoc cref="NativeInterfaceBase.GetContentSize"/>
    public static Vector2 GetContentSize() => Device.GetContentSize();

    /// <inheritdoc cref="NativeInterfaceBase.GetDeviceSize"/>
    public static Vector2 GetDeviceSize() => Device.GetDeviceSize();

    public static bool CanOpenURL(string url) => Device.CanOpenURL(url);

    /// <summary>Opens a page in the browser or a store, or a new message in the mail program.</summary>
    /// <returns>Whether a program opens the address.</returns>
    public static bool OpenURL(string url) => MarkDeparture("openurl", Device.OpenURL(url));

    /// <inheritdoc cref="OpenURL"/>
    public static bool ShowWebPage(string url) => MarkDeparture("webpage", Device.ShowWebPage(url));

    /// <summary>Opens the store page for reviews of a game.</summary>
    /// <returns>False if this edition doesn't come from a store with such a page.</returns>
    public static bool OpenReviewPage(string appid) => MarkDeparture("openReviewPage", Device.OpenReviewPage(appid));

    /// <summary>
    /// Opens the store page of a game. Unlike after the other pages, <see cref="Platform.OnEnterFromApplicationPause"/> is raised when the player
    /// returns.
    /// </summary>
    /// <inheritdoc cref="OpenReviewPage"/>
    public static bool OpenStore(string appid) => Device.OpenStore(appid);

    public static bool IsCloudAvailable() => Device.IsCloudAvailable();

    public static bool HasCamera() => Device.HasCamera();

    /// <inheritdoc cref="NativeInterfaceBase.ChoosePhotoAlbum"/>
    public static Task<string?> ChoosePhotoAlbum() => Device.ChoosePhotoAlbum();

    /// <inheritdoc cref="NativeInterfaceBase.ShowShare"/>
    public static Task<bool> ShowShare(string title, string message, byte[]? picture = null) => Device.ShowShare(title, message, picture);

    /// <inheritdoc cref="NativeInterfaceBase.TakePhoto"/>
    public static Task<string?> TakePhoto(int width, int height, string fileName) => Device.TakePhoto(width, height, fileName);

    /// <inheritdoc cref="NativeInterfaceBase.TakePhoto"/>
    public static Task<string?> SelectAlbum(int width, int height, string fileName) => Device.SelectAlbum(width, height, fileName);

    /// <inheritdoc cref="NativeInterfaceBase.GrantPermission"/>
    public static Task<int> GrantPermission(string permission) => Device.GrantPermission(permission);

    /// <inheritdoc cref="NativeInterfaceBase.HasPermission"/>
    public static int HasPermission(string permission) => Device.HasPermission(permission);

    /// <inheritdoc cref="NativeInterfaceBase.GetUsedMemoryByMegabytes"/>
    public static float GetUsedMemoryByMegabytes() => Device.GetUsedMemoryByMegabytes();

    /// <inheritdoc cref="NativeInterfaceBase.GetScreenDPI"/>
    public static float GetScreenDPI() => Device.GetScreenDPI();

    /// <summary>Whether this is a mobile device with a large screen.</summary>
    public static bool IsTablet() => Device.GetAndroidAPILevel() > 0 && Device.GetDeviceSize().Length() / GetScreenDPI() >= MinTabletSize;

    public static string GetWebViewVersion() => Device.GetWebViewVersion();

    public static void SetPreferredMinViewSize(float width, float height) => Device.SetPreferredMinViewSize(width, height);

    /// <summary>Shows a message or a question. Returns false if nothing can be shown.</summary>
    /// <param name="positiveButton">The button that returns true.</param>
    /// <param name="negativeButton">Null for a message with one button.</param>
    public static async Task<bool> ShowAlert(string title, string message, string positiveButton, string? negativeButton = null)
    {
        var answer = false;
        if (Alerts is { } alerts)
            await Guarded.Call(alerts, async a => answer = await a.Ask(title, message, positiveButton, negativeButton));
        return answer;
    }

    /// <inheritdoc cref="ShowAlert"/>
    public static Task<bool> SystemAlert(string title, string message, string positiveButton, string? negativeButton = null) =>
        ShowAlert(title, message, positiveButton, negativeButton);

    private static bool MarkDeparture(string name, bool isShown)
    {
        if (isShown) Platform.SetRecoverPoint(name);
        return isShown;
    }

    private sealed class State
    {
        public IAlerts? Alerts { get; set; }
        public NativeInterfaceBase Device { get; set; } = new DesktopExt();
    }
}
