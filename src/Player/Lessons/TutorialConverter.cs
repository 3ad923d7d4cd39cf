using System.Text.Json;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>Lessons as they are stored: all of a set of levels in one text.</summary>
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

    /// <summary>What code has added to their steps is not kept.</summary>
    public static string ConvertInfo2Data(IReadOnlyList<Tutorial> tutorials) =>
        JsonSerializer.Serialize(new TutorialDataStorage(Enum.GetNames<BoosterType>(), tutorials), Writing);

    /// <param name="BoosterNames">By the numbers that stand for them. Only people read it.</param>
    /// <param name="TutorialDataList">In any order.</param>
    private sealed record TutorialDataStorage(IReadOnlyList<string>? BoosterNames, IReadOnlyList<Tutorial> TutorialDataList);
}
