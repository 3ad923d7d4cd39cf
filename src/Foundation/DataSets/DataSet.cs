using System.Text.Json.Serialization;

namespace VelModule.DataSetManager;

/// <summary>Variant of the levels. <paramref name="Portion"/> is its share of new players, relative to the other sets.</summary>
public sealed record DataSet([property: JsonRequired] string Postfix, int Portion, bool IsLevelSet);
