using System.Text.Json.Nodes;

namespace Data;

/// <summary>Converts master data to JSON and back, so that designers can edit it by hand.</summary>
internal static class DataText
{
    public static JsonObject Write(DataNode node)
    {
        var text = new JsonObject();
        foreach (var field in Field.Table[node.TypeName].Values)
            if (node.Find(field) is { } value) text[field.Name] = value is List<object> list ? new JsonArray([.. list.Select(ToJson)]) : ToJson(value);
        return text;
    }

    /// <summary>Skips unknown fields. Throws an <see cref="InvalidOperationException"/> if a value has the wrong type.</summary>
    public static DataNode Read(string type, JsonObject text)
    {
        var node = DataBuilder.Make(type);
        foreach (var field in Field.Table[type].Values)
        {
            if (text[field.Name] is not { } value) continue;
            if (field.IsMany) node.Add(field.Name, value.AsArray().OfType<JsonNode>().Select(element => FromJson(field, element)));
            else node.Set(field.Name, FromJson(field, value));
        }
        return node;
    }

    private static JsonNode ToJson(object value) => value switch
    {
        DataNode node => Write(node),
        int number => number,
        bool flag => flag,
        float real => real,
        _ => (string)value,
    };

    private static object FromJson(Field field, JsonNode value) => field.Type switch
    {
        "int" => value.GetValue<int>(),
        "bool" => value.GetValue<bool>(),
        "float" => value.GetValue<float>(),
        "text" => value.GetValue<string>(),
        _ => Read(field.Type, value.AsObject()),
    };
}
