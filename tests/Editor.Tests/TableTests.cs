using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;

namespace Custom.Tests;

/// <summary>The goals and entities that designers can select match the game.</summary>
public sealed class TableTests
{
    private static readonly CustomGameInitializer Game = new();

    [Test]
    public void Every_goal_can_be_stored() =>
        Assert.That(Game.Missions.Select(row => row.Mission?.MissionEntity.Index ?? EntityIndex.NORMAL_PIECE).Distinct(),
            Is.SubsetOf(Game.EntityTemplates.Keys));

    [Test]
    public void Designers_can_select_every_kind_of_goal()
    {
        var missing = Game.MissionTemplates.Keys.Except(Game.Missions.Select(row => row.Mission?.Index ?? MissionIndex.NONE));
        MissionIndex[] onlyInTextFiles = [MissionIndex.ELIMINATE_DURABILITY_ENTITY]; // needs no row: the same goals as ELIMINATE_ENTITY, but counted in hits
        Assert.That(missing, Is.EquivalentTo(onlyInTextFiles), "each missing kind needs a row in GoalRows.cs");
    }

    [Test]
    public void Different_goals_have_different_names()
    {
        var names = Game.Missions.Select(row => row.Mission).OfType<Mission>().GroupBy(GoalNames.Of); // the editor shows only the first goal with each name
        Assert.That(names.Where(name => name.Any(goal => goal.CompareTo(name.First()) != 0)).Select(name => name.Key), Is.Empty, "add a name to GoalNames.cs");
    }

    [Test]
    public void Every_kind_of_goal_can_be_read_back_from_its_text()
    {
        foreach (var goal in Game.MissionTemplates.Values)
        {
            var text = LevelText.Print(new() { Width = 1, Height = 1, Tiles = [new() { Visible = true, Entities = [] }], Missions = [goal] }, Game);
            Assert.That(LevelText.Read(text, Game).Missions!.Single()!.Index, Is.EqualTo(goal.Index), text);
        }
    }

    [Test]
    public void A_goal_for_a_color_has_its_name()
    {
        CustomDestroyEntityMission goal = new(new CustomNormalPiece(CustomColorIndex.BLUE));
        Assert.That(Game.Missions.First(row => row.Mission?.CompareTo(goal) == 0).Label, Does.EndWith("BLUE"));
    }

    [Test]
    public void Every_entity_on_a_board_can_be_read_back_from_its_text()
    {
        using var _ = Assert.EnterMultipleScope();
        foreach (var entity in Game.ForPlacementEntities.Where(entity => entity.Layer != Layer.NONE))
        {
            List<TileData?> tiles = [.. Enumerable.Range(0, 16).Select(_ => new TileData { Visible = true, Entities = [] })];
            tiles[0]!.Entities!.Add(entity);
            var level = LoadAndSave(new() { Width = 4, Height = 4, Tiles = tiles, Missions = [] });
            var text = LevelText.Print(level, Game);
            Assert.That(ToJson(LoadAndSave(LevelText.Read(text, Game))), Is.EqualTo(ToJson(level)), text);
        }

        static LevelData LoadAndSave(LevelData level)
        {
            EditGameController board = new(Game);
            LevelConverter.Load(level, board);
            return LevelConverter.Save(board);
        }

        static string ToJson(LevelData level) => JsonSerializationManager.Write(level, Game);
    }

    [Test]
    public void The_palette_keeps_its_order()
    {
        (int Position, EntityIndex Kind)[] landmarks =
        [
            (1, EntityIndex.TILE_MODIFIER), (8, EntityIndex.NORMAL_PIECE), (50, EntityIndex.RAINBOW_PIECE), (64, EntityIndex.TREASURE_GOAL),
            (78, EntityIndex.FIXED_BLOCKER_PIECE), (99, EntityIndex.PERMANENT_PIECE_SPREADER), (113, EntityIndex.REMOVABLE_ROAD),
            (134, EntityIndex.ENTRANCE_PORTAL), (169, EntityIndex.TIME_BOMB_PIECE), (190, EntityIndex.NORMAL_CONVEYOR),
            (211, EntityIndex.HIT_ALL_PIECE), (232, EntityIndex.MOVABLE_MATCH_LOCK), (245, EntityIndex.COLLECT_COLOR_PIECE),
            (259, EntityIndex.PERMANENT_ROAD), (280, EntityIndex.EAT_COLOR_PIECE), (301, EntityIndex.FLY_AWAY_BLOCKER_PIECE),
            (329, EntityIndex.SPIN_HIT_PIECE), (345, EntityIndex.CROSS_EXPLOSION_PIECE), (358, EntityIndex.FIXED_SPECIAL_BLOCKER_PIECE),
        ];
        var palette = Game.ForPlacementEntities;
        Assert.That(palette, Has.Count.EqualTo(358), "new kinds come at the end, and raise this number");
        Assert.That(landmarks.Select(mark => (mark.Position, palette[mark.Position - 1].Index)), Is.EqualTo(landmarks));
    }
}
