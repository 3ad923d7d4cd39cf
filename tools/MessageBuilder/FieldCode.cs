namespace Coppermere.MessageBuilder;

/// <summary>C# code of the members that a field of the schema adds to the struct of its table.</summary>
internal sealed record FieldCode(string Name, string Type, int Size, string[] Reading, string[] Making)
{
    public string Variable => char.ToLowerInvariant(Name[0]) + Name[1..];
    public string Argument => $"{Type} {Variable}";

    public static FieldCode Make(SchemaNamespace schemaNamespace, Field field, int id)
    {
        var slot = 4 + 2 * id;
        var name = field.Name;
        return (field.Type, field.IsList) switch
        {
            ("bool", false) => Number("bool", "Bool", 1),
            ("int", false) => Number("int", "Int", 4),
            ("long", false) => Number("long", "Long", 8),
            (var type, false) when schemaNamespace.Enums.Any(schemaEnum => schemaEnum.Name == type) => Number(type, "Short", 2, $"({type})", "(short)"),
            ("string", false) => Pointer("StringOffset", [$"public string? {name} => _table.ReadText({slot});", .. ReadBytes()]),
            ("ubyte", true) => List("byte", 1, $"public byte {name}(int j) => _table.ReadByte({slot}, j);", "builder.AddByte(elements[i])", ReadBytes()),
            ("string", true) => List("StringOffset", 4,
                $"public string? {name}(int j) => _table.ReadText({slot}, j);", "builder.AddOffset(elements[i].Value)", []),
            (var type, true) when schemaNamespace.Tables.Any(table => table.Name == type) => List($"Offset<{type}>", 4,
                $"public {type}? {name}(int j) => _table.FindTable({slot}, j) is {{ }} position ? new {type}(position, _table.bb) : null;",
                "builder.AddOffset(elements[i].Value)", []),
            _ => throw new SchemaException(field.Line, $"The message builder doesn't support the type of the field {name}."),
        };

        FieldCode Number(string type, string kind, int size, string read = "", string write = "") => new(name, type, size,
            [$"public {type} {name} => {read}_table.Read{kind}({slot});"],
            [$"public static void Add{name}(FlatBufferBuilder builder, {type} value) => "
                + $"builder.Add{kind}({id}, {write}value, {(type == "bool" ? "false" : "0")});"]);

        FieldCode Pointer(string type, string[] reading) => new(name, type, 4, reading,
            [$"public static void Add{name}(FlatBufferBuilder builder, {type} value) => builder.AddOffset({id}, value.Value, 0);"]);

        string[] ReadBytes() =>
        [
            $"public ArraySegment<byte>? Get{name}Bytes() => _table.ReadBytes({slot});",
            $"public byte[]? Get{name}Array() => _table.ReadBytes({slot})?.ToArray();",
        ];

        FieldCode List(string element, int size, string read, string add, string[] bytes)
        {
            var pointer = Pointer("VectorOffset", [read, $"public int {name}Length => _table.ReadLength({slot}, {size});", .. bytes]);
            // Offsets are relative to their own position, so only bytes can be copied as a block.
            var block = element == "byte"
                ? $"{{ Start{name}Vector(builder, elements.Length); builder.Add(elements); return builder.EndVector(); }}"
                : $"=> Create{name}Vector(builder, elements);";
            return pointer with
            {
                Making =
                [
                    .. pointer.Making,
                    $"public static void Start{name}Vector(FlatBufferBuilder builder, int count) => builder.StartVector({size}, count, {size});",
                    $"public static VectorOffset Create{name}Vector(FlatBufferBuilder builder, {element}[] elements) {{ "
                        + $"Start{name}Vector(builder, elements.Length); for (var i = elements.Length - 1; i >= 0; i--) {add}; return builder.EndVector(); }}",
                    $"public static VectorOffset Create{name}VectorBlock(FlatBufferBuilder builder, {element}[] elements) {block}",
                ],
            };
        }
    }
}
