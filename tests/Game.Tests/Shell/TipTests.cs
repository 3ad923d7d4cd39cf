using Dovudaz.BinarySerializer;
using VelModule.Core;
using VelModule.Lynxwood;
using static Dovudaz.EntityIndex;

namespace Custom.Tests.Shell;

public sealed class TipTests
{
    // Pieces that need no explanation, or are explained by another tip.
    private static readonly EntityIndex[] WithoutTip =
    [
        DEFAULT_CREATOR, NORMAL_PIECE, TREASURE_GOAL, CAPTURE_LOCK, EXIT_PORTAL, COUNTER_CLOCKWISE_CONVEYOR, FOLLOWER_GOAL,
        REMOVABLE_ROAD, PERMANENT_ROAD, RIGHT_WALL, FOLLOWER_SENDER_PIECE, CLIMBER_CHANGER,
    ];

    [Test]
    public void The_loading_screen_explains_a_new_piece_long_enough_to_read()
    {
        using var map = new OpenMap(won: 25);
        map.Until(() => !Barriers.Current.AnyClosed);
        Navigation.OpenLevel(26);
        map.Step(2 * Clock.Rate);
        Assert.That(map.World.Scenes.Persistent.Root.FindBelow<TipCard>()!.Thing.FindAllBelow<Label>().Select(label => label.Text),
            Does.Contain(Tip.All.Single(tip => tip.Level == 26).Text));
        Assert.That(PageManager.CurrentPage, Is.Not.TypeOf<PlayPage>());
        Assert.That(map.Until(() => PageManager.CurrentPage is PlayPage));
    }

    [Test]
    public void Every_piece_has_a_tip_for_its_first_level()
    {
        using var game = new GameScreen();
        // Starts with the pieces that players create by matches before any level contains them.
        var firstLevels = new Dictionary<EntityIndex, int> { [LINE_PIECE] = 1, [BOMB_PIECE] = 2, [FLY_AWAY_PIECE] = 2, [RAINBOW_PIECE] = 3 };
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
