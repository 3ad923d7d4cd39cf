namespace Tarnwick.Native;

/// <summary>Hears from the phone what the player has answered to it. Who asks adds himself to the answers that he expects.</summary>
public sealed class NativeInterfaceManager
{
    /// <summary>The words on the button.</summary>
    public event Action<string>? AlertButtonClicked;

    public event Action? AlertButtonCanceled;

    /// <summary>Whether the player has changed his mind.</summary>
    public event Action<bool>? ShareClosed;

    /// <summary>Where the photo lies.</summary>
    public event Action<string>? TakePhotoSucceeded;

    public event Action? TakePhotoCanceled;

    /// <inheritdoc cref="TakePhotoSucceeded"/>
    public event Action<string>? SelectAlbumSucceeded;

    public event Action? SelectAlbumCanceled;

    /// <summary>2 for a yes.</summary>
    public event Action<int>? PermissionGranted;

    /// <param name="method">As the phone calls it.</param>
    /// <param name="argument">What it tells; null for nothing.</param>
    public void Hear(string method, object? argument)
    {
        switch (method, argument)
        {
            case ("alertButtonClicked", string label): AlertButtonClicked?.Invoke(label); break;
            case ("alertButtonCanceled", _): AlertButtonCanceled?.Invoke(); break;
            case ("showShareClosed", bool isCanceled): ShareClosed?.Invoke(isCanceled); break;
            case ("takePhotoSucceeded", string path): TakePhotoSucceeded?.Invoke(path); break;
            case ("takePhotoCanceled", _): TakePhotoCanceled?.Invoke(); break;
            case ("selectAlbumSucceeded", string path): SelectAlbumSucceeded?.Invoke(path); break;
            case ("selectAlbumCanceled", _): SelectAlbumCanceled?.Invoke(); break;
            case ("OnPermissionGranted", int state): PermissionGranted?.Invoke(state); break;
            default: Debugger.Error($"The phone has said {method} {argument}, and nobody knows what that means."); break;
        }
    }
}
