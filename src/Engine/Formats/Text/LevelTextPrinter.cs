using System.Text;
using Dovudaz.BaseSerializer;

namespace Dovudaz;

internal sealed class LevelTextPrinter(IGameInitializer initializer, IReadOnlyList<string> symbols)
{
    private const string EntityMember = "creatorEntity=";

    private readonly LevelNotation _notation = LevelNotation.With(initializer, symbols);

    public string Print(LevelData level)
    {
        // Goals, settings and board come before the symbols, because printing them can define new symbols.
        List<string> lines = [.. level.Missions!.OfType<Mission>().Select(mission => $"goal: {Print(mission)}"), .. PrintSettings(level)];
        var board = PrintGrid(level, tile => TextBoard.Print(tile.Visible, tile.CanPassThroughPiece, tile.Entities!.OfType<Entity>(), _notation.Print));
        var drops = PrintGrid(level, PrintDrops);

        var text = new StringBuilder();
        if (initializer.Name is { } game) text.Append($"game: {game}\n");
        text.Append($"moves: {level.AllowedMove}\n");
        if (!string.IsNullOrEmpty(level.Author)) text.Append($"author: {level.Author}\n");
        foreach (var definition in DefinitionsFor(string.Join('\n', [.. lines, board]))) text.Append($"symbol: {definition}\n");
        foreach (var line in lines) text.Append(line).Append('\n');
        text.Append($"\nboard:\n{board}\n");
        if (drops.AsSpan().ContainsAnyExcept("v \n")) text.Append($"\ndrops:\n{drops}\n");
        return text.ToString();
    }

    // Returns the definitions of all symbols that the text uses. A definition can refer only to symbols defined before it.
    private List<string> DefinitionsFor(string text)
    {
        List<string> used = [];
        foreach (var definition in _notation.Definitions.Reverse())
        {
            if (!text.Contains(definition[..definition.IndexOf(' ')], StringComparison.Ordinal)) continue;
            used.Insert(0, definition);
            text += definition;
        }

        return used;
    }

    private string Print(Mission mission)
    {
        var parameter = mission.GetParameter();
        string?[] words =
        [
            Array.Find(LevelText.Goals, goal => goal.Kind == mission.Index).Word,
            mission.Index == MissionIndex.REACH_TO_SCORE ? null : PrintTarget(mission.MissionEntity),
            parameter is EntityAndGoalParameter { Entity: { } other } ? PrintTarget(other) : null,
            parameter is IGoal { AutoCalculated: false } goal ? goal.Goal.ToString() : null,
        ];
        return string.Join(' ', words.OfType<string>());
    }

    private string PrintTarget(Entity entity)
    {
        entity = entity.Clone();
        if (entity is IColor colored && colored.Color == ColorIndex.ALL) colored.Color = ColorIndex.RANDOM;
        return _notation.Print(entity);
    }

    private IEnumerable<string> PrintSettings(LevelData level)
    {
        foreach (var template in initializer.GlobalSettings)
        {
            var setting = level.GlobalSettings?.FindLast(stored => template.IsEqual(stored)) ?? template;
            if (setting.GetParameter() is ScoreParameter score)
            {
                if (!score.IsAuto) yield return $"stars: {string.Join(' ', score.Scores ?? [])}";
                continue;
            }

            // Skips a setting if it differs from the game's default only in the entity that it is for.
            if (setting == template) continue;
            var changes = _notation.Print(setting.GetParameter(), template.GetParameter());
            if (changes.All(member => member.StartsWith(EntityMember, StringComparison.Ordinal))) continue;

            yield return setting.GetParameter() is NormalPieceGlobalSettingParameter colors
                ? $"colors: {Print(colors.ColorPriorities!)}"
                : $"setting: {setting.Index} {string.Join(' ', _notation.Print(setting.GetParameter(), DefaultParameter(setting.Index)))}";
        }
    }

    private Parameter DefaultParameter(GlobalSettingIndex index) => initializer.GlobalSettings.Find(template => template.Index == index)!.GetParameter();

    private static string Print(List<NormalPieceColorPriority> priorities) => string.Join(' ',
        from color in priorities.Index()
        where color.Item != NormalPieceColorPriority.NONE
        select (char)('a' + color.Index) + (color.Item == NormalPieceColorPriority.HIGH ? "+" : ""));

    private static string PrintDrops(TileData tile) =>
        string.Concat(tile.GetDropDirections().Select(direction => LevelText.Directions[(int)direction]));

    private static string PrintGrid(LevelData level, Func<TileData, string> print) => TextBoard.PrintCells(
        [.. Enumerable.Range(0, level.Width * level.Height).Select(index => print(TileAt(level.Tiles!, index)))], level.Width);

    // Some files leave out tiles: null stands for an empty tile, and a list that is too short leaves a hole.
    private static TileData TileAt(List<TileData?> tiles, int index) =>
        index >= tiles.Count ? new() { Entities = [] } : tiles[index] ?? new() { Visible = true, CanPassThroughPiece = true, Entities = [] };
}
