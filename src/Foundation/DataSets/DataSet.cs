using System.Text.Json.Serialization;

namespace VelModule.DataSetManager;

/// <summary>One variant of the level content. Its portion is its share of the new players.</summary>
public sealed record DataSet([property: JsonRequired] string Postfix, int Portion, bool IsLevelSet);
