using System.Text.Json;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Weights from a data file, for trying out others. What the file doesn't name weighs 1.</summary>
public sealed class FileWeightStrategy : IWeightStrategy
{
    public const string Path = "Assets/Resources/ScoreWeight";

    private readonly ScoreWeight _weights = Read(Resources.Current.Text(Path));

    public float MissionWeight => _weights.MissionWeight;

    public float ExtraWeight => _weights.ExtraWeight;

    public float GetEntityWeight(Entity entity) => _weights.EntityWeight.GetValueOrDefault(entity.Index, 1);

    public float GetMissionEntityWeight(Entity entity) => _weights.MissionEntityWeight.GetValueOrDefault(entity.Index, 1);

    public float GetTimeBombScore(int leftCount) => ExtraWeight;

    private static ScoreWeight Read(string? json)
    {
        try
        {
            return (json is null ? null : System.Text.Json.JsonSerializer.Deserialize<ScoreWeight>(json, JsonSerializerOptions.Web)) ?? new();
        }
        catch (JsonException error)
        {
            Debugger.Error($"{Path}: {error.Message}");
            return new();
        }
    }

    private sealed record ScoreWeight
    {
        public float MissionWeight { get; init; } = 20;

        public float ExtraWeight { get; init; } = 15;

        public Dictionary<EntityIndex, float> EntityWeight { get; init; } = [];

        public Dictionary<EntityIndex, float> MissionEntityWeight { get; init; } = [];
    }
}
