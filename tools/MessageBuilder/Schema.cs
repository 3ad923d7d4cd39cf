namespace Coppermere.MessageBuilder;

/// <summary>The declarations in one namespace of a schema, in the order of the file.</summary>
internal sealed record SchemaNamespace(string Name, List<SchemaEnum> Enums, List<Table> Tables);

/// <summary>An enumeration, stored in messages as a short.</summary>
internal sealed record SchemaEnum(string Name, List<(string Name, short Value)> Members);

/// <summary>A table. The index of a field is its ID in the messages.</summary>
internal sealed record Table(string Name, List<Field> Fields);

internal sealed record Field(string Name, string Type, bool IsList, int Line);
