namespace Tarnwick.Native;

/// <summary>Turns callbacks from the phone into events. Subscribe to the events that can answer your call.</summary>
public sealed class NativeInterfaceManager
{
    /// <summary>Raised with the label of the button that the player pressed.</summary>
    public event Action<string>? OnAlertButtonClicked;

    public event Action? OnAlertButtonCanceled;

    /// <summary>Raised when the share dialog closes, with true if the player canceled.</summary>
    public event Action<bool>? OnShareClosed;

    /// <summary>Raised with the path of the photo.</summary>
    public event Action<string>? OnTakePhotoSucceeded;

    public event Action? OnTakePhotoCanceled;

    /// <inheritdoc cref="OnTakePhotoSucceeded"/>
    public event Action<string>? OnSelectAlbumSucceeded;

    public event Action? OnSelectAlbumCanceled;

    /// <summary>Raised after the player was asked for a permission, with 2 if they granted it.</summary>
    public event Action<int>? OnPermissionGranted;

    /// <summary>Raised when the phone runs low on memory, with the severity and the megabytes that the game uses.</summary>
    public event Action<int, string>? OnTrimMemory;

    /// <summary>Raises the event that belongs to a callback from the phone.</summary>
    /// <param name="method">Name of the callback on the phone.</param>
    /// <param name="argument">Null without an argument, a tuple for more than one.</param>
    public void RaiseEvent(string method, object? argument)
    {
        switch (method, argument)
        {
            case ("alertButtonClicked", string label): OnAlertButtonClicked?.Invoke(label); break;
            case ("alertButtonCanceled", _): OnAlertButtonCanceled?.Invoke(); break;
            case ("showShareClosed", bool isCanceled): OnShareClosed?.Invoke(isCanceled); break;
            case ("takePhotoSucceeded", string path): OnTakePhotoSucceeded?.Invoke(path); break;
            case ("takePhotoCanceled", _): OnTakePhotoCanceled?.Invoke(); break;
            case ("selectAlbumSucceeded", string path): OnSelectAlbumSucceeded?.Invoke(path); break;
            case ("selectAlbumCanceled", _): OnSelectAlbumCanceled?.Invoke(); break;
            case ("OnPermissionGranted", int state): OnPermissionGranted?.Invoke(state); break;
            case ("onTrimMemory", (int level, string memory)): OnTrimMemory?.Invoke(level, memory); break;
            default: Debugger.Error($"Unknown callback from the phone: {method} {argument}"); break;
        }
    }
}
