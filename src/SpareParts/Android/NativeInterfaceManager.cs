namespace Tarnwick.Native;

/// <summary>Hears from the phone what the player has answered to it. Who asks adds himself to the answers that he expects.</summary>
public sealed class NativeInterfaceManager
{
    /// <summary>The words on the button.</summary>
    public event Action<string>? OnAlertButtonClicked;

    public event Action? OnAlertButtonCanceled;

    /// <summary>Whether the player has changed his mind.</summary>
    public event Action<bool>? OnShareClosed;

    /// <summary>Where the photo lies.</summary>
    public event Action<string>? OnTakePhotoSucceeded;

    public event Action? OnTakePhotoCanceled;

    /// <inheritdoc cref="OnTakePhotoSucceeded"/>
    public event Action<string>? OnSelectAlbumSucceeded;

    public event Action? OnSelectAlbumCanceled;

    /// <summary>2 for a yes.</summary>
    public event Action<int>? OnPermissionGranted;

    /// <summary>The phone runs out of memory: how badly, and how much the game has.</summary>
    public event Action<int, string>? OnTrimMemory;

    /// <param name="method">As the phone calls it.</param>
    /// <param name="argument">What it tells; null for nothing, and a tuple for more than one thing.</param>
    public void Hear(string method, object? argument)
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
            default: Debugger.Error($"The phone has said {method} {argument}, and nobody knows what that means."); break;
        }
    }
}
