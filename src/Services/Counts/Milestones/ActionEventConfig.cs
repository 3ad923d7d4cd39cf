using System.Text.Json.Serialization;

namespace VovUzorudid.AnalyticsBase;

/// <param name="Key">Name of the event, which is logged only on the first day.</param>
/// <param name="Boundary">Value that the counter must reach for the event to be logged.</param>
internal sealed record ActionEventConfig([property: JsonPropertyName("key")] string Key, [property: JsonPropertyName("cv30BoundaryValue")] int Boundary);
