using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>Watches the system's sound output. If it disappears, for example with unplugged headphones, another one is opened.</summary>
internal sealed partial class SoundOutput
{
    private const string Library = "openal";
    private const int Connected = 0x313;
    private const int SearchInterval = 1000; // milliseconds between two searches for an output
    private const int ShutdownTimeout = 3000; // milliseconds to wait for a search when the game ends

    private Task _search = Task.CompletedTask;
    private long _nextSearch;

    /// <summary>Whether there is an output. If it is gone, searches for another one in the background. Fast enough for every frame.</summary>
    public bool IsAvailable()
    {
        if (!_search.IsCompleted) return false;
        var device = GetDevice(GetCurrentContext());
        if (device == 0) return true; // no output is open yet; the first sound opens it
        GetIntegers(device, Connected, 1, out var isConnected);
        if (isConnected != 0) return true;
        if (Environment.TickCount64 < _nextSearch) return false;
        _nextSearch = Environment.TickCount64 + SearchInterval;
        _search = Task.Run(() => Reopen(device));
        return false;
    }

    /// <summary>Waits for a search, since the process must not end while the sound library is working.</summary>
    public void Finish() => Task.WaitAny([_search], ShutdownTimeout);

    private static unsafe void Reopen(nint device)
    {
        var reopen = (delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)GetFunction(device, "alcReopenDeviceSOFT");
        if (reopen != null) _ = reopen(device, 0, 0);
    }

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetCurrentContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetIntegers(nint device, int name, int count, out int first);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetFunction(nint device, string name);
}
