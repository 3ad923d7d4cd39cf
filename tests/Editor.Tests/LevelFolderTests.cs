using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;

namespace Custom.Tests;

/// <summary>The editor saves exactly what it has read.</summary>
public sealed class LevelFolderTests
{
    private static readonly CustomGameInitializer Game = new();

    private string _folder;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("levels").FullName;

    [Test]
    public void Every_level_is_unchanged_after_saving([Values] bool isText)
    {
        var project = LevelFolder.OfProject()!;
        LevelFolder copies = isText ? new TextLevelFolder(_folder) : new JsonLevelFolder(_folder);
        for (var level = 1; File.Exists(project.FileOf(level)); level++)
        {
            var board = new EditGameController(Game);
            LevelConverter.Load(project.Read(level, Game), board);
            var before = JsonSerializationManager.Save(board);
            copies.Write(level, LevelConverter.Save(board), Game);
            LevelConverter.Load(copies.Read(level, Game), board);
            Assert.That(JsonSerializationManager.Save(board), Is.EqualTo(before), $"Level {level}");
        }
    }

    [Test]
    public void Handwritten_levels_keep_their_exact_text()
    {
        var project = LevelFolder.OfProject()!;
        var copies = new TextLevelFolder(_folder);
        List<int> changed = [];
        for (var level = 1; File.Exists(project.FileOf(level)); level++)
        {
            var board = new EditGameController(Game);
            LevelConverter.Load(project.Read(level, Game), board);
            if (copies.Write(level, LevelConverter.Save(board), Game, project.TextOf(level)) != project.TextOf(level)) changed.Add(level);
        }

        Assert.That(changed, Is.Empty);
    }

    [Test]
    public void A_folder_without_level_1_keeps_its_format([Values] bool isText)
    {
        LevelFolder folder = isText ? new TextLevelFolder(_folder) : new JsonLevelFolder(_folder);
        folder.Write(142, LevelFolder.OfProject()!.Read(142, Game), Game);
        Assert.That(LevelFolder.At(_folder), Is.TypeOf(folder.GetType()));
    }

    [Test]
    public void Random_values_stay_random()
    {
        const string Open = "moves: 20\nsymbol: STRIPES = -? lineDirection=RANDOM\n\nboard:\nSTRIPES a\n";
        var folder = new TextLevelFolder(_folder);
        File.WriteAllText(folder.FileOf(1), Open);
        var board = new EditGameController(Game);
        LevelConverter.Load(folder.Read(1, Game), board);
        board.SetAllowedMove(21);
        folder.Write(1, LevelConverter.Save(board), Game, Open);
        Assert.That(File.ReadAllText(folder.FileOf(1)), Is.EqualTo(Open.Replace("20", "21")));
        Assert.That(((LinePiece)board.Tiles[0].Piece!).LineDirection, Is.EqualTo(LineDirection.RANDOM));
    }

    [Test]
    public void An_edit_changes_only_its_own_place_in_the_text_and_uses_existing_symbols()
    {
        const string Before = """
            # Smoke rings.
            moves: 14
            goal: destroy O 24
            # Often, or it takes too long.
            symbol: SMOKE = + creatorSelections=[{"selected":true,"createdEntity":"O"}]
            stars: 7500 12500 14000

            board:
            SMOKE + +
            O     a b
            c     a b

            """;
        var folder = new TextLevelFolder(_folder);
        File.WriteAllText(folder.FileOf(1), Before);
        var board = new EditGameController(Game);
        LevelConverter.Load(folder.Read(1, Game), board);
        new TileCopies([board.GetTile(0, 2)!], board.GetTile(0, 2)!).Paste(board, board.GetTile(2, 2)!);
        board.SetAllowedMove(15);
        Assert.That(folder.Write(1, LevelConverter.Save(board), Game, Before),
            Is.EqualTo(Before.Replace("moves: 14", "moves: 15").Replace("SMOKE + +", "SMOKE + SMOKE")));
    }

    [Test]
    public void Each_kind_of_piece_that_falls_in_has_its_own_line()
    {
        const string Before = """
            moves: 14
            # Few, or the board is full of them.
            setting: SPAWN_PIECE creatorEntity=O minCount=2 maxCount=3
            stars: 7500 12500 14000

            board:
            +++
            abc

            """;
        var folder = new TextLevelFolder(_folder);
        File.WriteAllText(folder.FileOf(1), Before);
        var board = new EditGameController(Game);
        LevelConverter.Load(folder.Read(1, Game), board);
        var other = board.GlobalSettings.OfType<SpawnPieceGlobalSetting>().First(setting => setting.Parameter.CreatorEntity?.Index == EntityIndex.ABSORB_PIECE);
        other.Parameter.MaxCount = 5;
        Assert.That(folder.Write(1, LevelConverter.Save(board), Game, Before),
            Is.EqualTo(Before.Replace("stars", "setting: SPAWN_PIECE maxCount=5 creatorEntity=\"ABSORB\"\nstars")));
    }

    [Test]
    public void A_direction_can_change_although_all_pieces_fell_down()
    {
        const string Before = "moves: 14\ngoal: destroy a 3\n\nboard:\n++\nab\n\ndrops:\nvv\nvv\n";
        var board = new EditGameController(Game);
        LevelConverter.Load(LevelText.Read(Before, Game), board);
        new DropDirectionModifier(Direction.LEFT).Apply(board, board.GetTile(1, 0));
        Assert.That(new TextLevelFolder(_folder).Write(1, LevelConverter.Save(board), Game, Before), Does.EndWith("drops:\nv v\nv v<\n"));
    }

    [Test]
    public void Comments_stay_in_place_when_goals_and_tiles_need_new_symbols()
    {
        const string Before = """
            moves: 14
            goal: destroy a 3
            # The switch is far away.
            symbol: FAR = LAMP group=2

            board:
            +   +
            FAR a

            """;
        var board = new EditGameController(Game);
        LevelConverter.Load(LevelText.Read(Before, Game), board);
        board.Missions[1] = new EliminateEntityMission(new AddMovePiece(1, move: 5));
        new CustomCreateSpecialPiecePanel(Game.SpecialPieceEntities).Apply(board, board.GetTile(1, 0));
        var after = new TextLevelFolder(_folder).Write(1, LevelConverter.Save(board), Game, Before);
        Assert.That(after, Does.Contain("# The switch is far away.\nsymbol: FAR = LAMP group=2\n"));
    }

    [Test]
    public void A_comment_stays_above_its_goal_when_another_goal_needs_a_symbol()
    {
        const string Before = "moves: 14\n# Three will do.\ngoal: destroy a 3\n\nboard:\n+++\nabc\n";
        var board = new EditGameController(Game);
        LevelConverter.Load(LevelText.Read(Before, Game), board);
        board.Missions[1] = new EliminateEntityMission(new AddMovePiece(1, move: 5));
        var after = new TextLevelFolder(_folder).Write(1, LevelConverter.Save(board), Game, Before);
        Assert.That(after, Does.Contain("# Three will do.\ngoal: destroy a 3\n"));
    }
}
