using System.Numerics;

namespace Tarnwick.Native;

/// <summary>
/// Interface to the device. A platform overrides the functions that it supports; the defaults return false, null or the game's own values.
/// Tasks always complete, even if the player never answers.
/// </summary>
public abstract class NativeInterfaceBase
{
    /// <summary>Placeholder for an unknown text.</summary>
    public const string Unknown = "empty";

    /// <summary>Whether another app is playing music.</summary>
    public virtual bool IsMusicPlaying() => false;

    /// <summary>ISO code of the player's country, two capital letters.</summary>
    public virtual string GetCurrentLocaleID() => "KR";

    public virtual string GetBundleVersion() => Platform.Version;

    /// <summary>Increases with every version.</summary>
    public virtual int GetBundleVersionCode() => 0;

    public virtual int GetAndroidAPILevel() => 0;

    public virtual string GetBundleIdentifier() => PlatformContext.ConfigurationTable.Bundle;

    /// <summary>ID of the device. It stays the same until the stored data is deleted.</summary>
    public virtual string VendorIdentifier() => Unknown;

    /// <summary>Advertising ID; <see cref="Unknown"/> if there is none, or if the player doesn't allow its use.</summary>
    public virtual string AdvertiserIdentifier() => Unknown;

    /// <summary>Size of the window's content in pixels.</summary>
    public virtual Vector2 GetContentSize() => default;

    /// <summary>Size of the whole screen in pixels.</summary>
    public virtual Vector2 GetDeviceSize() => default;

    public virtual bool CanOpenURL(string url) => true;

    /// <returns>Whether a program opens the page.</returns>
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

    /// <returns>Path of the chosen file, or null.</returns>
    public virtual Task<string?> ChoosePhotoAlbum() => Task.FromResult<string?>(null);

    public virtual bool HasCamera() => true;

    /// <param name="picture">PNG data, or null.</param>
    /// <returns>False if the device can't share, or if the player canceled.</returns>
    public virtual Task<bool> ShowShare(string title, string message, byte[]? picture) => Task.FromResult(false);

    /// <param name="width">Maximum in pixels.</param>
    /// <param name="height">Maximum in pixels.</param>
    /// <param name="fileName">File name for the picture.</param>
    /// <returns>Path of the file, or null.</returns>
    public virtual Task<string?> TakePhoto(int width, int height, string fileName) => Task.FromResult<string?>(null);

    /// <inheritdoc cref="TakePhoto"/>
    public virtual Task<string?> SelectAlbum(int width, int height, string fileName) => Task.FromResult<string?>(null);

    /// <summary>Asks the player for a permission. Returns 2 if it is granted, otherwise 0.</summary>
    public virtual Task<int> GrantPermission(string permission) => Task.FromResult(HasPermission(permission));

    /// <summary>Returns 2 if the player has granted the permission, otherwise 0.</summary>
    public virtual int HasPermission(string permission) => 0;

    /// <summary>Memory used by the process.</summary>
    public virtual float GetUsedMemoryByMegabytes() => 0;

    /// <summary>Dots per inch. 96 is a desktop's scale of 100%.</summary>
    public virtual float GetScreenDPI() => 96;

    public virtual string GetWebViewVersion() => "Unknown";

    public virtual void SetPreferredMinViewSize(float width, float height)
    {
    }
}
