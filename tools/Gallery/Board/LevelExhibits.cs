/*
 * Finds levels on disk and turns them into exhibits that play themselves through PlayedBoard.
 * Single levels and trials are listed from their folders, and a file's content is read when its
 * exhibit is shown. Episodes are found by reading levels by number, and ShowEpisode puts their
 * boards in a grid in one world.
 */
using System.Numerics;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;

namespace Coppermere.Gallery.Board;

/// <summary>Levels that are played automatically: each level alone, whole episodes, and levels of games with other rules.</summary>
internal static class LevelExhibits
{
    private const int Columns = 4;
    private const int Rows = 5;
    private const float Zoom = 0.24f; // scale of the boards when a whole episode is shown

    private static readonly Vector2 Spacing = new(1.8f, 2.5f); // distance between the centers of neighboring boards, in world units

    private static readonly string Folder = Path.Combine(GameContent.Folder, LevelFiles.Folder);

    public static IEnumerable<Exhibit> All => Levels.Concat(Episodes).Concat(Trials);

    /// <summary>
    /// Names are padded to three digits because they are sorted as text: "7" becomes "007" and
    /// comes before "010".
    /// </summary>
    private static IEnumerable<Exhibit> Levels =>
        from file in Directory.EnumerateFiles(Folder, "*.bytes", SearchOption.AllDirectories)
        let name = Path.GetFileNameWithoutExtension(file).PadLeft(3, '0')
        orderby name
        select new Exhibit($"level/{name}", "played automatically", world => PlayedBoard.Show(world, File.ReadAllBytes(file)), Seconds: 0.3f);

    /// <summary>
    /// Episodes start at levels 1, 21, 41 and so on. The range is practically endless, and
    /// TakeWhile ends it at the first start without a level, so a gap there hides all later
    /// episodes.
    /// </summary>
    private static IEnumerable<Exhibit> Episodes =>
        from first in Enumerable.Range(0, int.MaxValue).Select(episode => episode * Columns * Rows + 1).TakeWhile(level => LevelFiles.Read(level) is not null)
        select new Exhibit($"episode/{first:000}", "twenty levels side by side; the idea of each should be visible",
            world => ShowEpisode(world, first), Seconds: 0.3f);

    private static IEnumerable<Exhibit> Trials =>
        from file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "trials"), "*.txt").Order()
        select new Exhibit($"trial/{Path.GetFileNameWithoutExtension(file)}", "a game with other rules, played automatically",
            world => PlayedBoard.ShowSource(world, File.ReadAllText(file)), Seconds: 0.3f);

    private static void ShowEpisode(World world, int first)
    {
        EffectLibrary.Register(world);
        for (var i = 0; i < Columns * Rows && LevelFiles.Read(first + i) is { } level; i++)
        {
            // Centers the grid on the origin, with the first row at the top. Board 5 is in column
            // 1 of row 1: (-0.5, 1) times the spacing gives (-0.9, 2.5).
            var position = new Vector2(i % Columns - (Columns - 1) / 2f, (Rows - 1) / 2f - i / Columns) * Spacing;
            world.Scenes.Active.Root.Add(PlayedBoard.Of(level, position, Zoom));
            world.Scenes.Active.Root.Add(new Thing("Number", new Label($"{first + i}", 26)) { Position = position + new Vector2(0, 1.15f) });
        }
    }
}
