using System.Numerics;
using Tarnwick.Native;

namespace Tarnwick;

/// <summary>
/// The device on which the game runs. Where another program takes the screen, the player's return is none of its own.
/// </summary>
public static class NativeInterface
{
    private const float SmallestTablet = 6; // inches from corner to corner

    /// <summary>Whoever can show something. Without one, every question is answered with no.</summary>
    public static IAlerts? Alerts
    {
        get => Here.Alerts;
        set => Here.Alerts = value;
    }

    /// <summary>Answers for the device.</summary>
    public static NativeInterfaceBase Device
    {
        get => Here.Device;
        set => Here.Device = value;
    }

    public static float ScreenDPI => GetScreenDPI();

    private static State Here => GameLoop.Current.The<State>();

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

    /// <summary>By which the device is known, as it stands. Never for others: they get <see cref="VendorIdentifier"/>.</summary>
    public static string StaticAdvertiserIdentifier() => DeviceIdentity.StaticAdvertiserIdentifier(Device.AdvertiserIdentifier);

    /// <summary>The player's own random id where the device tells none.</summary>
    public static string AdvertiserIdentifier() =>
        Device.AdvertiserIdentifier() is not NativeInterfaceBase.Nothing and var id ? id : Profile.UUID;

    /// <inheritdoc cref="NativeInterfaceBase.GetContentSize"/>
    public static Vector2 GetContentSize() => Device.GetContentSize();

    /// <inheritdoc cref="NativeInterfaceBase.GetContentSize"/>
    public static Vector2 GetDeviceSize() => Device.GetDeviceSize();

    public static bool CanOpenURL(string url) => Device.CanOpenURL(url);

    /// <summary>Shows a page in the player's browser, or in a store, or begins a letter.</summary>
    /// <returns>Whether there is one, and the address leads there.</returns>
    public static bool OpenURL(string url) => Leave("openurl", Device.OpenURL(url));

    /// <inheritdoc cref="OpenURL"/>
    public static bool ShowWebPage(string url) => Leave("webpage", Device.ShowWebPage(url));

    /// <summary>Opens the page where players say what they think of a game.</summary>
    /// <returns>Whether this edition comes from a store that has such a page.</returns>
    public static bool OpenReviewPage(string appid) => Leave("openReviewPage", Device.OpenReviewPage(appid));

    /// <summary>Opens the page where one gets a game.</summary>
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

    /// <summary>A device for the hand, and a large one.</summary>
    public static bool IsTablet() => Device.GetAndroidAPILevel() > 0 && Device.GetDeviceSize().Length() / GetScreenDPI() >= SmallestTablet;

    public static string GetWebViewVersion() => Device.GetWebViewVersion();

    public static void SetPreferredMinViewSize(float width, float height) => Device.SetPreferredMinViewSize(width, height);

    /// <summary>Always answers, also when nothing can be shown.</summary>
    /// <param name="title">One or two words.</param>
    /// <param name="message">What it is about.</param>
    /// <param name="positiveButton">The one that answers true.</param>
    /// <param name="negativeButton">None if null.</param>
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

    private static bool Leave(string name, bool isShown)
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
