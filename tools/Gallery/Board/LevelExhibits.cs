using Coppermere.Stage.Desktop;

namespace Coppermere.Gallery.Board;

/// <summary>Levels that play themselves: the numbered ones, and one for each obstacle.</summary>
internal static class LevelExhibits
{
    private static readonly string Folder = Path.Combine(GameContent.Folder, "dataset/master/Assets/Data/binary/MASTER");

    public static IEnumerable<Exhibit> All =>
        from file in Directory.EnumerateFiles(Folder, "*.bytes", SearchOption.AllDirectories)
        let name = Path.GetFileNameWithoutExtension(file).PadLeft(3, '0')
        orderby name
        select new Exhibit($"level/{name}", "plays itself", world => PlayedBoard.Show(world, File.ReadAllBytes(file)), Seconds: 0.3f);
}
