using System.Text.Json.Nodes;
using Google.FlatBuffers;

namespace VelModule.TeamRef.Tests;

/// <summary>Serializes the values of a <see cref="Sample"/> with our own code.</summary>
internal static class Writer
{
    public static object Create(Type table, FlatBufferBuilder builder, JsonObject values)
    {
        var create = table.GetMethod("Create" + table.Name)!;
        var fields = create.GetParameters()[1..].Select(parameter =>
        {
            var field = char.ToUpperInvariant(parameter.Name![0]) + parameter.Name[1..];
            return values[field] switch
            {
                null => Type.Missing,
                JsonArray list => CreateList(table, field, builder, list),
                var value => Convert(value, parameter.ParameterType, builder),
            };
        });
        return create.Invoke(null, [builder, .. fields])!;
    }

    private static object CreateList(Type table, string field, FlatBufferBuilder builder, JsonArray list)
    {
        var create = table.GetMethod($"Create{field}Vector")!;
        var type = create.GetParameters()[1].ParameterType.GetElementType()!;
        var elements = Array.CreateInstance(type, list.Count);
        foreach (var (index, value) in list.Index())
            elements.SetValue(type.IsGenericType ? Create(type.GenericTypeArguments[0], builder, value!.AsObject()) : Convert(value!, type, builder), index);
        return create.Invoke(null, [builder, elements])!;
    }

    private static object Convert(JsonNode value, Type type, FlatBufferBuilder builder) =>
        type == typeof(StringOffset) ? builder.CreateString($"{value}")
        : type.IsEnum ? Enum.Parse(type, $"{value}")
        : System.Convert.ChangeType($"{value}", type);
}
