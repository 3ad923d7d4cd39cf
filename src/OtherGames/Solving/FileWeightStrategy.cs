/*
 * Supplies the solver's weights from one ScoreWeight record. Each new instance reads the JSON text
 * again. Assigning Weights replaces all values at once, because the getters read the record on
 * every call.
 */
using System.Text.Json;
using Coppermere.Content;

namespace Dovudaz;

/// <summary>Weights of entities and goals for the automatic player, read from a data file. Entities that aren't in the file have a weight of 1.</summary>
public sealed class FileWeightStrategy : IWeightStrategy
{
    public const string Path = "Assets/Resources/ScoreWeight";

    public ScoreWeight Weights { get; set; } = Read(Resources.Current.Text(Path));

    public float MissionWeight => Weights.MissionWeight;

    public float ExtraWeight => Weights.ExtraWeight;

    public float GetEntityWeight(Entity entity) => Weights.EntityWeight.GetValueOrDefault(entity.Index, 1);

    public float GetMissionEntityWeight(Entity entity) => Weights.MissionEntityWeight.GetValueOrDefault(entity.Index, 1);

    /// <summary>
    /// Doesn't depend on leftCount: a count of 1 scores the same as 9.
    /// </summary>
    public float GetTimeBombScore(int leftCount) => ExtraWeight;

    private static ScoreWeight Read(string? json)
    {
        try
        {
            // A missing text, or JSON that is just null, gives the defaults: 20, 15 and empty
            // tables. Malformed JSON ends up with the same values but is logged.
            return (json is null ? null : System.Text.Json.JsonSerializer.Deserialize<ScoreWeight>(json, JsonSerializerOptions.Web)) ?? new();
        }
        catch (JsonException error)
        {
            Debugger.Error($"{Path}: {error.Message}");
            return new();
        }
    }

    public sealed record ScoreWeight
    {
        public float MissionWeight { get; init; } = 20;

        public float ExtraWeight { get; init; } = 15;

        public Dictionary<EntityIndex, float> EntityWeight { get; init; } = [];

        public Dictionary<EntityIndex, float> MissionEntityWeight { get; init; } = [];
    }
}
