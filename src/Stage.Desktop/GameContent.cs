using Coppermere.Content;

namespace Coppermere.Stage.Desktop;

/// <summary>What was baked for the game and lies beside the program.</summary>
public static class GameContent
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Gives a world its pictures, and the game its texts.</summary>
    public static void Open(World world)
    {
        Resources.Current = Resources.InFolder(Folder);
        world.Pictures.AddFolder(Path.Combine(Folder, "pictures"));
    }

    /// <summary>Lets a world be heard, where the machine has sound.</summary>
    public static void OpenSounds(World world)
    {
        var loudspeaker = Loudspeaker.TryOpen(Path.Combine(Folder, "sounds"));
        loudspeaker?.Preload();
        world.Sounds.Device = loudspeaker;
    }
}
