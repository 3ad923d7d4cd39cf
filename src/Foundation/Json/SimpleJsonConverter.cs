namespace VelModule.SimpleJsonBase;

/// <summary>Turns what goes to servers into JSON, and their answers back.</summary>
public static class SimpleJsonConverter
{
    /// <summary>Says how. Another one holds from then on.</summary>
    public static ISimpleJsonSerializer Serializer { get; set; } = new DefaultSimpleJsonSerializer();

    /// <summary>The one that holds.</summary>
    public static ISimpleJsonSerializer FindSerializer() => Serializer ?? throw new InvalidOperationException("Serializer Not Initialized");

    public static string Serialize(object? o) => Serializer.Serialize(o);

    public static T? Deserialize<T>(string jsonString) => Serializer.Deserialize<T>(jsonString);
}
