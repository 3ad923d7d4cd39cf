namespace Coppermere.MessageBuilder;

/// <summary>The declarations in one namespace of a schema, in their order.</summary>
internal sealed record Room(string Namespace, List<Choice> Choices, List<Table> Tables);

/// <summary>An enumeration, stored in messages as a short.</summary>
internal sealed record Choice(string Name, List<(string Name, short Value)> Members);

/// <summary>A table. The index of a field is its ID in the messages.</summary>
internal sealed record Table(string Name, List<Field> Fields);

internal sealed record Field(string Name, string Type, bool IsList, int Line);
