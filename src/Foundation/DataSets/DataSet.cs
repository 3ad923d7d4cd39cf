using System.Text.Json.Serialization;

namespace VelModule.DataSetManager;

/// <summary>Variant of the game's levels.</summary>
/// <param name="Portion">The set's share of new players, relative to the other sets.</param>
/// <param name="IsLevelSet">The set has its own levels.</param>
public sealed record DataSet([property: JsonRequired] string Postfix, int Portion, bool IsLevelSet);
