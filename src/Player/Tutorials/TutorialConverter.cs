using System.Text.Json;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>Converts all tutorials of a level set to JSON and back.</summary>
public static class TutorialConverter
{
    private static readonly JsonSerializerOptions Reading = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    private static readonly JsonSerializerOptions Writing = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        IgnoreReadOnlyProperties = true,
    };

    /// <exception cref="JsonException">The text is damaged.</exception>
    public static IReadOnlyList<Tutorial> ConvertData2Info(string text) =>
        JsonSerializer.Deserialize<TutorialDataStorage>(text, Reading)?.TutorialDataList ?? [];

    /// <summary>Leaves out the properties of steps that only code can set.</summary>
    public static string ConvertInfo2Data(IReadOnlyList<Tutorial> tutorials) =>
        JsonSerializer.Serialize(new TutorialDataStorage(Enum.GetNames<BoosterType>(), tutorials), Writing);

    /// <param name="BoosterNames">Names of the boosters, in the order of their numbers. Only for human readers.</param>
    private sealed record TutorialDataStorage(IReadOnlyList<string>? BoosterNames, IReadOnlyList<Tutorial> TutorialDataList);
}
