using System.Text.Json.Serialization;

namespace VovUzorudid.AnalyticsBase;

/// <param name="Key">What is told of a player's first day.</param>
/// <param name="Boundary">How far he has to come for it.</param>
internal sealed record ActionEventConfig([property: JsonPropertyName("key")] string Key, [property: JsonPropertyName("cv30BoundaryValue")] int Boundary);
