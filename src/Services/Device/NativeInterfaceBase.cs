using System.Numerics;

namespace Tarnwick.Native;

/// <summary>
/// What the game can ask of the device on which it runs. A device overrides what it can do; the rest is answered with no,
/// with nothing, or with what the game knows by itself. Whoever waits for the player always gets an answer.
/// </summary>
public abstract class NativeInterfaceBase
{
    /// <summary>Stands for whatever isn't known.</summary>
    public const string Nothing = "empty";

    /// <summary>Of another program: then ours had better be quiet.</summary>
    public virtual bool IsMusicPlaying() => false;

    /// <summary>The player's country, in two capital letters.</summary>
    public virtual string GetCurrentLocaleID() => "KR";

    public virtual string GetBundleVersion() => Platform.Version;

    /// <summary>Grows with each version.</summary>
    public virtual int GetBundleVersionCode() => 0;

    public virtual int GetAndroidAPILevel() => 0;

    public virtual string GetBundleIdentifier() => PlatformContext.ConfigurationTable.Bundle;

    /// <summary>Stays the same for as long as the device remembers anything.</summary>
    public virtual string VendorIdentifier() => Nothing;

    /// <summary>Adverts know the device by this, if the player lets them.</summary>
    public virtual string AdvertiserIdentifier() => Nothing;

    /// <summary>In pixels.</summary>
    public virtual Vector2 GetContentSize() => default;

    /// <inheritdoc cref="GetContentSize"/>
    public virtual Vector2 GetDeviceSize() => default;

    public virtual bool CanOpenURL(string url) => true;

    /// <returns>Whether somebody shows it.</returns>
    public virtual bool OpenURL(string url) => false;

    /// <inheritdoc cref="OpenURL"/>
    public virtual bool OpenStore(string appid) => false;

    /// <inheritdoc cref="OpenURL"/>
    public virtual bool OpenReviewPage(string appid) => false;

    public virtual bool IsCloudAvailable() => false;

    public virtual bool SaveUserDataToCloud() => false;

    public virtual bool LoadUserDataFromCloud() => false;

    /// <inheritdoc cref="OpenURL"/>
    public virtual bool ShowWebPage(string url) => OpenURL(url);

    /// <returns>The file that the player has chosen; null if none.</returns>
    public virtual Task<string?> ChoosePhotoAlbum() => Task.FromResult<string?>(null);

    public virtual bool HasCamera() => true;

    /// <param name="title">The title of what is shared.</param>
    /// <param name="message">What others read.</param>
    /// <param name="picture">A PNG file, or null.</param>
    /// <returns>Whether the player can hand it on.</returns>
    public virtual Task<bool> ShowShare(string title, string message, byte[]? picture) => Task.FromResult(false);

    /// <param name="width">At most, in pixels.</param>
    /// <param name="height">At most, in pixels.</param>
    /// <param name="fileName">The picture is kept under this name.</param>
    /// <returns>The file; null if there is none.</returns>
    public virtual Task<string?> TakePhoto(int width, int height, string fileName) => Task.FromResult<string?>(null);

    /// <inheritdoc cref="TakePhoto"/>
    public virtual Task<string?> SelectAlbum(int width, int height, string fileName) => Task.FromResult<string?>(null);

    /// <summary>Asks the player for it.</summary>
    public virtual Task<int> GrantPermission(string permission) => Task.FromResult(HasPermission(permission));

    /// <summary>0 for no; 2 for yes.</summary>
    public virtual int HasPermission(string permission) => 0;

    /// <summary>Counts the whole program.</summary>
    public virtual float GetUsedMemoryByMegabytes() => 0;

    /// <summary>Dots an inch. A desktop calls this one "100 %".</summary>
    public virtual float GetScreenDPI() => 96;

    public virtual string GetWebViewVersion() => "Unknown";

    public virtual void SetPreferredMinViewSize(float width, float height)
    {
    }
}
