using Coppermere.Content;

namespace Coppermere.Stage.Desktop;

/// <summary>What was baked for the game and lies beside the program.</summary>
public static class GameContent
{
    private const float AfterFirstPicture = 0.1f; // seconds: the window opens sooner when nothing else is read meanwhile
    private const int Patience = 3000; // milliseconds

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    private static string SoundFolder => Path.Combine(Folder, "sounds");

    /// <summary>Gives a world its pictures, and the game its texts.</summary>
    public static void Open(World world)
    {
        Resources.Current = Resources.InFolder(Folder);
        world.Pictures.AddFolder(Path.Combine(Folder, "pictures"));
        world.Sounds.AddNames(Loudspeaker.NamesIn(SoundFolder));
    }

    /// <summary>Lets a world be heard, where the machine has sound.</summary>
    public static async Task OpenSounds(World world)
    {
        await world.Waits.RealSeconds(AfterFirstPicture);
        var opening = Task.Run(() => Loudspeaker.TryOpen(SoundFolder));
        world.App.Quitting += () => Task.WaitAny([opening], Patience); // the sound library should not be at work when the process ends
        if (await opening is not { } loudspeaker) return;
        world.App.Quitting += loudspeaker.Finish;
        world.Sounds.Device = loudspeaker;
        world.App.Paused += loudspeaker.Pause;
        world.App.Resumed += loudspeaker.Resume;
    }
}
