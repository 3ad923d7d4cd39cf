using Coppermere.Content;

namespace Coppermere.Stage.Desktop;

/// <summary>The game's baked content, in a folder beside the program.</summary>
public static class GameContent
{
    private const float AfterFirstPicture = 0.1f; // seconds until the sounds are loaded; loading them earlier would delay the window
    private const int ShutdownTimeout = 3000; // milliseconds to wait for the sound library when the game ends

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    private static string SoundFolder => Path.Combine(Folder, "sounds");

    /// <summary>Gives a world its pictures and the names of its sounds, and opens the game's other resources.</summary>
    public static void Open(World world)
    {
        Resources.Current = Resources.InFolder(Folder);
        world.Pictures.AddFolder(Path.Combine(Folder, "pictures"));
        world.Sounds.AddNames(Loudspeaker.NamesIn(SoundFolder));
    }

    /// <summary>Gives a world its sound output, if the computer has one.</summary>
    public static async Task OpenSounds(World world)
    {
        await world.Waits.RealSeconds(AfterFirstPicture);
        var opening = Task.Run(() => Loudspeaker.TryOpen(SoundFolder));
        world.App.Quitting += () => Task.WaitAny([opening], ShutdownTimeout); // the process must not end while the sound library is starting
        if (await opening is not { } loudspeaker) return;
        world.App.Quitting += loudspeaker.Finish;
        world.Sounds.Device = loudspeaker;
        world.App.Paused += loudspeaker.Pause;
        world.App.Resumed += loudspeaker.Resume;
    }
}
