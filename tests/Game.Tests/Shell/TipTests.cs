using Dovudaz.BinarySerializer;
using VelModule.Core;
using VelModule.Lynxwood;
using static Dovudaz.EntityIndex;

namespace Custom.Tests.Shell;

public sealed class TipTests
{
    // Nobody needs to be told what these do, or another tip tells it too.
    private static readonly EntityIndex[] WithoutTip =
    [
        DEFAULT_CREATOR, NORMAL_PIECE, TREASURE_GOAL, CAPTURE_LOCK, EXIT_PORTAL, COUNTER_CLOCKWISE_CONVEYOR, FOLLOWER_GOAL,
        REMOVABLE_ROAD, PERMANENT_ROAD, RIGHT_WALL, FOLLOWER_SENDER_PIECE, CLIMBER_CHANGER,
    ];

    [Test]
    public void Who_comes_to_something_new_can_read_about_it_on_his_way()
    {
        using var map = new OpenMap(won: 25);
        map.Until(() => !Barriers.Current.AnyClosed);
        Ways.ToLevel(26);
        map.Step(2 * Clock.Rate);
        Assert.That(map.World.Scenes.Lasting.Root.FindBelow<TipCard>()!.Thing.FindAllBelow<Label>().Select(label => label.Text),
            Does.Contain(Tip.All.Single(tip => tip.Level == 26).Words));
        Assert.That(PageManager.CurrentPage, Is.Not.TypeOf<PlayPage>());
        Assert.That(map.Until(() => PageManager.CurrentPage is PlayPage));
    }

    [Test]
    public void There_is_one_for_whatever_the_player_has_met()
    {
        using var game = new GameScreen();
        var firstLevels = new Dictionary<EntityIndex, int> { [LINE_PIECE] = 1, [BOMB_PIECE] = 2, [FLY_AWAY_PIECE] = 2, [RAINBOW_PIECE] = 3 }; // by matching
        for (var level = 1; LevelFiles.Read(level) is { } file; level++)
        {
            using var session = new CustomPlayGameController(new CustomGameInitializer());
            BinarySerializationManager.Load(session, file);
            foreach (var tile in session.Tiles)
            {
                foreach (var layer in Enum.GetValues<Layer>())
                    if (tile.GetEntity(layer) is { } entity) firstLevels.TryAdd(entity.Index, level);
            }
        }

        foreach (var kind in WithoutTip) firstLevels.Remove(kind);
        Assert.That(Tip.All.Where(tip => tip.Subject is not null).Select(tip => (tip.Subject!.Value, tip.Level)),
            Is.EqualTo(firstLevels.Select(first => (first.Key, first.Value)).OrderBy(first => first.Value)));
    }
}
