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
    [
        .. Enumerable.Range(1, ThemeInfo.Current.MaxLevel).Select(level => new Exhibit($"map/{level}", $"the map when level {level} comes next", world => Open(world, level))),
        new("map/won", "stars fly in, the next level opens, and the mascot hops there", world => Open(world, 21, new(20, GoToNextLevel: false, PlayAnimation: true)), Seconds: 2.4f),
    ];

    private static void Open(World world, int level, LevelPageParameters? won = null)
    {
        Preferences.Current = new();
        PlayerInfo.Clear(level - 1);
        for (var cleared = 1; cleared < level; cleared++) StarCount.Set(cleared, 1 + cleared * 7 % 5 % 3);
        Mute();
        GameParts.Register(world);
        GameScenes.Plan(world);
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
        PageManager.ChangeImmediate("LevelPage", won);
    }

    /// <summary>What would greet the player today has been.</summary>
    private static void Mute()
    {
        DailyRewardManager.ReceiveTodayReward();
        RateHandler.SetShowRate();
    }
}
