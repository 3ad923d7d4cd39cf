using Dovudaz.JsonSerializer;

namespace Custom.Tests;

/// <summary>Checks that the game's lists of pieces and settings match each other and the level files.</summary>
public sealed class TableTests
{
    private static readonly CustomGameInitializer Game = new();

    [Test]
    public void All_pieces_that_can_be_created_can_be_stored()
    {
        CreatorDetail[] details = [.. Game.CreatorEntities, .. Game.SpreaderEntities, .. Game.SpecialPieceEntities, .. Game.MysteryEntities];
        Assert.That(details.Select(detail => detail.Entity.Index).Distinct(), Is.SubsetOf(Game.EntityTemplates.Keys));
    }

    [Test]
    public void Only_two_older_kinds_are_read_as_others() =>
        Assert.That(Game.EntityTemplates.Where(row => row.Value.Index != row.Key).Select(row => (row.Key, row.Value.Index)), Is.EqualTo(new[]
        {
            (EntityIndex.FIXED_MATCH_LOCK, EntityIndex.FIXED_CHANGEABLE_LOCK), (EntityIndex.PROPAGATE_PIECE, EntityIndex.GROW_PIECE),
        }));

    [Test]
    public void Older_kind_of_jelly_keeps_its_two_layers_in_level_files()
    {
        var level = LevelText.Read("symbol: T = PROPAGATE_PIECE\nboard:\nT a", Game);
        level = LevelText.Read(LevelText.Print(level, Game), Game);
        level = JsonSerializationManager.Read(JsonSerializationManager.Write(level, Game), Game);
        Assert.That(level.Tiles![0]!.Entities!.OfType<GrowPiece>().Single().MaxDurability, Is.EqualTo(2));
    }

    [Test]
    public void Settings_have_the_order_of_level_files()
    {
        var rows = Game.GlobalSettings.Select((setting, position) => (position, setting.Index)).Where(row => row.Index != GlobalSettingIndex.SPAWN_PIECE);
        Assert.That(rows, Is.EqualTo(new[]
        {
            (0, GlobalSettingIndex.SCORE), (1, GlobalSettingIndex.DIFFICULTY), (12, GlobalSettingIndex.MYSTERY),
            (14, GlobalSettingIndex.TIME_BOMB), (20, GlobalSettingIndex.PIECE_SPREADER), (21, GlobalSettingIndex.NORMAL_PIECE),
            (22, GlobalSettingIndex.CAMERA), (23, GlobalSettingIndex.CASCADING),
        }));
    }

    [Test]
    public void Mystery_entries_with_equal_content_keep_their_own_weights()
    {
        EditGameController board = new(Game);
        var level = LevelText.Read("setting: MYSTERY generatableEntities=[{\"probability\":1},{},{},{\"probability\":4}]\nboard:\nab", Game);
        Dovudaz.BaseSerializer.LevelConverter.Load(level, board);
        var larger = LevelUtility.Resize(LevelUtility.ResizeOption.AddLeft, board);
        var weights = larger.GetGlobalSetting<MysteryGlobalSetting>(GlobalSettingIndex.MYSTERY)!.Parameter.GeneratableEntities!
            .Select(entry => entry.Probability);
        Assert.That(weights.Take(5), Is.EqualTo(new[] { 1, 0, 0, 4, 0 }));
    }
}
