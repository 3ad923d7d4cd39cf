using System.Text.Json;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using VelModule.Records;

namespace Dovudaz;

/// <summary>
/// Reads and writes single parts of a level as text: entities as on a text board, data as name=value. Defines new symbols for entities that the
/// legend can't express.
/// </summary>
internal sealed class LevelNotation(IGameInitializer initializer) : LevelSerializer(initializer)
{
    private const int LettersInAlphabet = 26;

    private readonly LevelSerializer _serializer = new(initializer);
    private readonly List<LegendRow> _rows = CreateRows(initializer);
    private readonly Dictionary<string, string> _definitions = [];
    private readonly Dictionary<string, string> _printed = []; // texts of entities that have been printed before, because boards contain many identical ones

    /// <summary>Symbols that were passed to <see cref="With"/> or created while printing, with their definitions.</summary>
    public IEnumerable<string> Definitions => _definitions.Select(definition => $"{definition.Key} = {definition.Value}");

    public IReadOnlyList<LegendRow> Rows => _rows;

    /// <param name="symbols">Existing definitions, as for <see cref="Define(string)"/>.</param>
    public static LevelNotation With(IGameInitializer initializer, IReadOnlyList<string> symbols)
    {
        var notation = new LevelNotation(initializer);
        foreach (var symbol in symbols)
        {
            notation.Define(symbol);
            var parts = symbol.Split('=', 2, StringSplitOptions.TrimEntries);
            notation._definitions[parts[0]] = parts[1];
        }

        return notation;
    }

    public override void WriteEntity(IRecordWriter writer, Entity? entity) => writer.Text(entity is null ? null : Print(entity));

    public override Entity? ReadEntity(IRecordReader reader) => reader.Text() is { } text ? Read(text) : null;

    /// <param name="definition">"SYMBOL = OTHER name=value ...". All values that are not listed are those of the other entity.</param>
    public void Define(string definition)
    {
        if (definition.Split('=', 2, StringSplitOptions.TrimEntries) is not [{ Length: > 0 } symbol, var text]
            || Split(text) is not [var other, .. var members])
            throw new FormatException("A symbol must be defined as SYMBOL = OTHER name=value.");

        var entity = ReadBaseEntity(other);
        if (members is [var display, ..] && display.StartsWith("display=", StringComparison.Ordinal))
        {
            entity.DisplayType = ReadInt(display["display=".Length..]);
            members = members[1..];
        }

        entity.SetParameter(Read(entity.GetParameter(), members));
        _rows.Insert(0, new(symbol, entity));
    }

    public Entity Read(string text)
    {
        var remaining = text.AsSpan();
        var entity = TextBoard.ReadEntity(ref remaining, _rows);
        return remaining.Length == 0 ? RequireKnown(entity) : throw new FormatException($"'{text}' contains more than one entity.");
    }

    /// <exception cref="FormatException">The legend contains the entity, but the game doesn't.</exception>
    public Entity RequireKnown(Entity entity) =>
        Initializer.EntityTemplates.ContainsKey(entity.Index) ? entity : throw new FormatException($"The game has no {entity.Index}.");

    public string Print(Entity entity)
    {
        entity = WithoutPosition(entity);
        var encoded = Encode(entity);
        if (_printed.TryGetValue(encoded, out var printed)) return printed;
        var texts = _rows.Where(row => row.Template.Index == entity.Index).Select(row => TextBoard.Print(entity, [row])).ToArray();
        return _printed[encoded] = Array.Find(texts, text => Encode(WithoutPosition(Read(text))) == encoded) ?? Define(entity);
    }

    /// <summary>Returns the members whose values differ from those of another parameter of the same class.</summary>
    public IEnumerable<string> Print(Parameter parameter, Parameter other)
    {
        using var members = ToJson(parameter);
        using var otherMembers = ToJson(other);
        return
        [
            .. from member in members.RootElement.EnumerateObject()
            let value = member.Value.GetRawText()
            where value != otherMembers.RootElement.GetProperty(member.Name).GetRawText()
            select $"{member.Name}={value}",
        ];
    }

    /// <summary>Returns a copy with new values for the listed members.</summary>
    public Parameter Read(Parameter parameter, IEnumerable<string> members)
    {
        var form = RecordForms.Of(parameter.GetType());
        var values = members.Select(member =>
        {
            if (member.Split('=', 2) is not [var name, var value] || !form.Names.Contains(name, StringComparer.OrdinalIgnoreCase))
                throw new FormatException($"'{member}' is not one of {string.Join(", ", form.Names.Select(known => known + "="))}.");

            return $"\"{name}\":{(IsJson(value) ? value : $"\"{value}\"")}";
        });
        return JsonRecordReader.Read($"{{{string.Join(',', values)}}}", reader =>
            reader.Record(items => (Parameter)form.ReadInto(parameter.Clone(), items, this, canClear: true)))!;
    }

    /// <summary>Splits a line at its spaces. Text in brackets or quotes stays together.</summary>
    public static string[] Split(string line)
    {
        List<string> parts = [];
        var (start, depth, isQuoted) = (0, 0, false);
        for (var i = 0; i <= line.Length; i++)
        {
            if (i < line.Length && line[i] == '"') isQuoted = !isQuoted;
            if (i < line.Length && !isQuoted) depth += line[i] is '[' or '{' ? 1 : line[i] is ']' or '}' ? -1 : 0;
            if (i < line.Length && (line[i] != ' ' || isQuoted || depth > 0)) continue;

            if (i > start) parts.Add(line[start..i]);
            start = i + 1;
        }

        return [.. parts];
    }

    public static int ReadInt(string text) =>
        int.TryParse(text, out var number) ? number : throw new FormatException($"'{text}' is not a number.");

    /// <summary>The legend with the game's own classes. Old names of a kind come last, so that entities are written with the new one.</summary>
    private static List<LegendRow> CreateRows(IGameInitializer game)
    {
        List<LegendRow> rows = [], older = [];
        foreach (var row in Legend.Rows)
        {
            var entity = game.EntityTemplates.GetValueOrDefault(row.Template.Index, row.Template).Clone();
            entity.DisplayType = row.Template.DisplayType;
            entity.SetParameter(row.Template.GetParameter().Clone());
            (entity.Index == row.Template.Index ? rows : older).Add(new(row.Symbol, entity));
        }

        return [.. rows, .. older];
    }

    private string Define(Entity entity)
    {
        var kind = KindOf(entity);
        var nearest = Legend.Rows.FirstOrDefault(row => row.Template.Index == kind) is { } row ? TextBoard.Print(entity, [row]) : $"{kind}";
        var other = ReadBaseEntity(nearest);
        string[] words =
        [
            nearest,
            .. entity.DisplayType == other.DisplayType ? [] : new[] { $"display={entity.DisplayType}" },
            .. Print(entity.GetParameter(), other.GetParameter()),
        ];
        var symbol = Enumerable.Range(0, int.MaxValue).Select(CreateSymbol).First(name => !_definitions.ContainsKey(name));
        _definitions.Add(symbol, string.Join(' ', words));
        _rows.Insert(0, new(symbol, entity));
        return symbol;
    }

    private static string CreateSymbol(int number) => $"{{{(char)('A' + number % LettersInAlphabet)}{new string('\'', number / LettersInAlphabet)}}}";

    /// <summary>Returns the entity on which a definition is based: a kind by its name, or an entity as on a text board.</summary>
    private Entity ReadBaseEntity(string text) =>
        Enum.TryParse<EntityIndex>(text, out var index) && Initializer.EntityTemplates.TryGetValue(index, out var template) ? template.Clone() : Read(text);

    private static bool IsJson(string value) =>
        value is "true" or "false" or "null" or ['[' or '{' or '"' or '-' or (>= '0' and <= '9'), ..];

    private JsonDocument ToJson(Parameter parameter) =>
        JsonDocument.Parse(JsonRecordWriter.Write(writer => RecordForms.Of(parameter.GetType()).Write(writer, parameter, this)));

    private string Encode(Entity entity)
    {
        var writer = new BinaryRecordWriter();
        _serializer.WriteEntity(writer, entity);
        return Convert.ToHexString(writer.ToArray());
    }

    private static Entity WithoutPosition(Entity entity)
    {
        var copy = entity.Clone();
        if (copy is IRect rect) (rect.X, rect.Y) = (0, 0);
        return copy;
    }
}
