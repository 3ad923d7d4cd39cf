using System.Text.Json;
using Custom;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>
/// Creates the table in which designers compare all levels. Cells of missing values are empty, or contain an X for stars, so that columns stay
/// aligned.
/// </summary>
internal static class CustomLevelExporter
{
    private static readonly string[] Header =
    [
        "Index", "Theme", "Index in theme", "Difficulty", "width", "height", CustomLevelImporter.Moves, "Mission", "Mission count", "Colors",
        .. Durable("CaptureLock", 6), .. Durable("BlockerLock", 6), .. Durable("FixedBlockerPiece", 5),
        "LineResistancePiece", "FixedMatchLock", "LineResistancePiece", "Wall",
        .. Durable("FixedSpecialBlockerPiece", 2), .. Durable("MovableCaptureLock", 4),
        "EntrancePortal", "LinePiece", "BombPiece", "RainbowPiece", "FlyAwayPiece",
        "Star 1", "Star 2", "Star 3",
    ];

    private static readonly string[] PuzzleHeader = [.. CustomPuzzleCountReader.Shapes.Select(shape => $"Puzzle {shape.Width}x{shape.Height}"), "Puzzle tiles"];

    /// <param name="withPuzzles">Adds columns that count the puzzles of each size.</param>
    /// <returns>The table with its header row, and the error messages of levels that can't be read.</returns>
    public static (List<List<string>> Rows, List<string> Unread) Export(IEnumerable<(int Number, string Path)> levels, bool withPuzzles = false)
    {
        var (rows, errors) = (new List<List<string>> { new([.. Header, .. withPuzzles ? PuzzleHeader : []]) }, new List<string>());
        var themes = ReadThemes();
        var difficulties = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(LevelFile.Sources, "LevelsDifficulty.json")))!;
        foreach (var (level, path) in levels)
        {
            try
            {
                var (data, game) = LevelFile.Read(path);
                var board = new EditGameController(game);
                LevelFile.Load(path, data, board);
                var (theme, indexInTheme) = themes.ElementAtOrDefault(level - 1);
                rows.Add([
                    Table.Text(level), theme ?? "", theme is null ? "" : Table.Text(indexInTheme),
                    difficulties.GetValueOrDefault(Table.Text(level), "NORMAL"), .. Read(board),
                ]);
                if (withPuzzles) CustomPuzzleCountReader.ReadLayerPuzzle(rows[^1], board);
            }
            catch (FormatException error)
            {
                errors.Add(error.Message);
            }
        }

        return (rows, errors);
    }

    private static IEnumerable<string> Durable(string name, int max) => Enumerable.Range(1, max).Select(durability => $"{name} {durability}");

    // Returns the theme (the name of the episode) of each level of the road, and the level's number in this episode.
    private static List<(string Theme, int IndexInTheme)> ReadThemes()
    {
        using var themes = JsonDocument.Parse(File.ReadAllText(Path.Combine(LevelFile.Sources, "ThemeInfo.json")));
        return
        [
            .. from theme in themes.RootElement.EnumerateArray()
               from indexInTheme in Enumerable.Range(1, theme.GetProperty("LevelCount").GetInt32())
               select (theme.GetProperty("DisplayName").GetString()!, indexInTheme),
        ];
    }

    private static List<string> Read(EditGameController board)
    {
        List<string> row = [Table.Text(board.Width), Table.Text(board.Height), Table.Text(board.GetAllowedMove())];
        var mission = board.Missions.Find(mission => mission is not null);
        row.Add(mission is null ? "" : GoalNames.Of(mission));
        row.Add(mission is null ? "" : Table.Text(mission.GetRemainCount(board)));
        var colors = board.GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.Parameter.ColorPriorities;
        row.Add(Table.Text(colors?.Count(color => color != NormalPieceColorPriority.NONE) ?? 0));
        CustomDurabilityReader<CaptureLock>.Read(row, board, 6, -1);
        CustomDurabilityReader<BlockerLock>.Read(row, board, 6, -1);
        CustomDurabilityReader<FixedBlockerPiece>.Read(row, board, 5, -1);
        CustomCountReader<LineResistancePiece>.Read(row, board);
        CustomCountReader<FixedMatchLock>.Read(row, board);
        CustomCountReader<LineResistancePiece>.Read(row, board);
        CustomCountReader<TopWall, RightWall>.Read(row, board);
        CustomDurabilityReader<FixedSpecialBlockerPiece>.Read(row, board, 2, -1);
        CustomDurabilityReader<MovableCaptureLock>.Read(row, board, 4, -1);
        CustomCountReader<EntrancePortal>.Read(row, board);
        CustomCountReader<LinePiece>.Read(row, board);
        CustomCountReader<BombPiece>.Read(row, board);
        CustomCountReader<RainbowPiece>.Read(row, board);
        CustomCountReader<FlyAwayPiece>.Read(row, board);
        var scores = board.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE);
        for (var star = 1; star <= 3; star++) row.Add(scores is null ? "X" : Table.Text(scores.GetScore(star)));
        return row;
    }
}
