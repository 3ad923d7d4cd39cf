using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Map;

/// <summary>The map as it is seen by a player who has come to some level.</summary>
internal static class MapExhibits
{
    public static IEnumerable<Exhibit> All =>
        Enumerable.Range(1, ThemeInfo.Current.MaxLevel).Select(level => new Exhibit($"map/{level}", $"the map when level {level} comes next", world => Open(world, level)));

    private static void Open(World world, int level)
    {
        Preferences.Current = new();
        PlayerInfo.Clear(level - 1);
        for (var won = 1; won < level; won++) StarCount.Set(won, 1 + won * 7 % 5 % 3);
        GameParts.Register(world);
        GameScenes.Plan(world);
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
        PageManager.ChangeImmediate("LevelPage");
    }
}
