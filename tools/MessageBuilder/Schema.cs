namespace Coppermere.MessageBuilder;

/// <summary>What one namespace of a schema declares, in its order.</summary>
internal sealed record Room(string Namespace, List<Choice> Choices, List<Table> Tables);

/// <summary>An enumeration. Messages hold it as a short.</summary>
internal sealed record Choice(string Name, List<(string Name, short Value)> Members);

/// <summary>A field's place in the list is its number in the messages.</summary>
internal sealed record Table(string Name, List<Field> Fields);

internal sealed record Field(string Name, string Type, bool IsList, int Line);
