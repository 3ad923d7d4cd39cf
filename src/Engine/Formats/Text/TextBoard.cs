using System.Globalization;
using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>
/// Reads and writes boards as text, top row first. In a line without spaces, each character is a tile. Otherwise spaces separate the tiles, and
/// each tile lists its entities from the top layer down.
/// </summary>
/// <example>
/// <code>
/// +  +   +
/// a  =2b #3
/// _  *c: .
/// </code>
/// Creators above a red piece, a piece under a lock of durability 2 and a box of durability 3. Below them a hole, a bomb over a
/// shade and an empty tile.
/// </example>
public static class TextBoard
{
    public const char Empty = '.';
    public const char Hole = '_';

    /// <summary>Symbol of a tile that is not part of the board, but through which pieces fall.</summary>
    public const char Gap = '~';

    /// <summary>Symbol of a tile that plays like <see cref="Empty"/>. Its data says that no pieces pass through, but only hidden tiles obey that.</summary>
    public const char Closed = ',';

    private const char RandomColor = '?';

    /// <summary>Loads a level with this board into the controller.</summary>
    public static void Load(IGameController controller, string text, int moves = 20, params Mission[] missions)
    {
        var rows = ReadCells(text);
        controller.InitializeBeforeLoad();
        controller.Width = rows[0].Length;
        controller.Height = rows.Length;
        for (var y = 0; y < controller.Height; y++)
        {
            var cells = rows[^(y + 1)];
            if (cells.Length != controller.Width) throw new FormatException($"Row {y} from below has {cells.Length} tiles, not {controller.Width}.");

            for (var x = 0; x < controller.Width; x++) controller.Tiles.Add(ReadTile(controller, x, y, cells[x]));
        }

        controller.SetAllowedMove(moves);
        controller.InitialAllowedMove = moves;
        controller.Missions = [.. missions];
        controller.InitializeAfterLoad();
    }

    public static string Print(IGameController controller) =>
        PrintCells(controller.Tiles.ConvertAll(Print), controller.Width);

    internal static string PrintCells(List<string> cells, int columns)
    {
        var width = cells.Max(cell => cell.Length);
        var rows = from row in cells.Chunk(columns).Reverse()
                   select width == 1 ? string.Concat(row) : string.Join(' ', row.Select(cell => cell.PadRight(width))).TrimEnd();
        return string.Join('\n', rows);
    }

    internal static string[][] ReadCells(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length == 0) throw new FormatException("A board needs at least one row.");

        return Array.ConvertAll(lines, line => line.Contains(' ')
            ? line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            : [.. line.Select(letter => letter.ToString())]);
    }

    private static Tile ReadTile(IGameController controller, int x, int y, string cell)
    {
        var tile = controller.CreateTile(x, y);
        var data = ReadTile(x, y, cell, Legend.Rows);
        data.Entities = data.Entities!.ConvertAll(entity => (Entity?)Create(controller, entity!));
        LevelConverter.Fill(tile, data);
        return tile;
    }

    internal static TileData ReadTile(int x, int y, string cell, IReadOnlyList<LegendRow> rows)
    {
        char? kind = null;
        List<Entity?> entities = [];
        for (var remaining = cell.AsSpan(); remaining.Length > 0;)
        {
            if (remaining[0] is Empty or Hole or Gap or Closed)
            {
                kind = remaining[0];
                remaining = remaining[1..];
            }
            else
            {
                entities.Add(ReadEntity(ref remaining, rows));
            }
        }

        entities.Reverse(); // texts list the top layer first, tiles the bottom layer
        foreach (var rect in entities.OfType<IRect>()) (rect.X, rect.Y) = (x, y);
        kind ??= DefaultKind(entities!);
        return new()
        {
            Visible = kind is Empty or Closed,
            CanPassThroughPiece = kind is Empty or Gap,
            Entities = entities,
        };
    }

    // State of a tile if the text has no symbol for it: hidden if it has a creator that belongs above the board, otherwise open.
    private static char DefaultKind(IEnumerable<Entity> entities) => entities.Any(entity => entity.Layer == Layer.CREATOR) ? Hole : Empty;

    internal static Entity ReadEntity(ref ReadOnlySpan<char> remaining, IReadOnlyList<LegendRow> rows)
    {
        LegendRow? row = null;
        foreach (var candidate in rows)
        {
            if (remaining.StartsWith(candidate.Symbol) && (row is null || candidate.Symbol.Length > row.Symbol.Length)) row = candidate;
        }

        var entity = row!.Template.Clone();
        remaining = remaining[row.Symbol.Length..];
        if (entity is IColor colored && remaining is [RandomColor or (>= 'a' and <= 'z'), ..])
        {
            colored.Color = remaining[0] == RandomColor ? ColorIndex.RANDOM : new(remaining[0] - 'a');
            remaining = remaining[1..];
        }
        else if (row.Symbol.Length == 0)
        {
            throw new FormatException($"The legend has no '{remaining}'.");
        }

        var digits = remaining.IndexOfAnyExceptInRange('0', '9') is var end and >= 0 ? end : remaining.Length;
        if (digits > 0 && GetNumber(entity) is not null)
        {
            SetNumber(entity, LevelNotation.ReadInt(remaining[..digits].ToString()));
            remaining = remaining[digits..];
        }

        return entity;
    }

    /// <summary>Returns the game's own version of an entity in the legend.</summary>
    private static Entity Create(IGameController controller, Entity template)
    {
        var gameTemplate = controller.Initializer.EntityTemplates.GetValueOrDefault(template.Index);
        if (gameTemplate is null || !template.GetType().IsInstanceOfType(gameTemplate)) return template.Clone();

        var entity = gameTemplate.Clone();
        entity.SetParameter(template.GetParameter().Clone());
        entity.DisplayType = template.DisplayType;
        return entity;
    }

    private static string Print(Tile tile) =>
        Print(tile.Visible, tile.CanPassThroughPiece, tile.Entities.ToArray().Where(entity => entity.CanSerialize(tile)),
            entity => Print(entity, Legend.Rows));

    internal static string Print(bool visible, bool canPassThroughPiece, IEnumerable<Entity> entities, Func<Entity, string> print)
    {
        var kind = visible ? canPassThroughPiece ? Empty : Closed : canPassThroughPiece ? Gap : Hole;
        Entity[] sorted = [.. entities.OrderByDescending(entity => entity.Layer)];
        string[] symbols = [.. sorted.Select(print)];
        var cell = string.Concat(symbols.Select((symbol, i) => i > 0 && IsAmbiguous(sorted[i - 1], symbols[i - 1], symbol) ? kind + symbol : symbol));
        return cell.Length > 0 && kind == DefaultKind(entities) ? cell : cell + kind;
    }

    // Two symbols in a row can look like a longer one: a wall above a vertical line piece looks like a wall on the right. And the fruit
    // below a boss without a color looks like the color of the boss. They need a separator.
    private static bool IsAmbiguous(Entity entity, string symbol, string next) =>
        (entity is IColor && symbol is not [.., RandomColor or (>= 'a' and <= 'z') or (>= '0' and <= '9')] && next is [RandomColor or (>= 'a' and <= 'z'), ..])
        || Legend.Rows.Any(row => row.Symbol.Length > symbol.Length && (symbol + next).StartsWith(row.Symbol, StringComparison.Ordinal));

    internal static string Print(Entity entity, IReadOnlyList<LegendRow> legend)
    {
        var rows = legend.Where(row => row.Template.Index == entity.Index).ToList();
        if (rows.Count == 0) return $"<{entity.Index}>";

        var row = rows.Find(row => row.Template.CompareTo(entity) == 0) ?? rows[0];
        var color = entity is not IColor colored || colored.Color == ColorIndex.NO_COLOR ? ""
            : colored.Color.IsReal ? ((char)('a' + colored.Color.Value)).ToString()
            : RandomColor.ToString();
        var number = GetNumber(entity) is { } value && value != GetNumber(row.Template) ? value.ToString(CultureInfo.InvariantCulture) : "";
        return row.Symbol + color + number;
    }

    /// <summary>Returns the number that is written after the symbol.</summary>
    private static int? GetNumber(Entity entity) => entity.GetParameter() switch
    {
        IDurabilityParameter durable => durable.Durability,
        PortalParameter portal => portal.TargetIndex,
        GroupAndOrderParameter panel => panel.Order,
        _ => null,
    };

    private static void SetNumber(Entity entity, int number)
    {
        switch (entity.GetParameter())
        {
            case IDurabilityParameter durable: durable.Durability = number; break;
            case PortalParameter portal: portal.TargetIndex = number; break;
            case GroupAndOrderParameter panel: panel.Order = number; break;
        }
    }
}
