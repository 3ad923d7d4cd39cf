using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace VelModule.DataSetManager;

/// <summary>Table of all data sets, the variants of the game's levels. Exactly one of them is the master set, which always has its own levels.</summary>
public sealed record DataSetHandler([property: JsonRequired] IReadOnlyList<DataSet> DataSets, UpdateOption UpdateOption)
{
    public const string MasterSetName = "MASTER";

    private const string FileName = "datasetmanager";

    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        RespectNullableAnnotations = true,
    };

    public static DataSetHandler Default { get; } = new([new(MasterSetName, 100, true)], UpdateOption.MaintainDataSet);

    public DataSet Master => Find(MasterSetName)!;

    /// <summary>Reads the table. If it is missing or damaged, there is only the master set.</summary>
    public static DataSetHandler Load(Resources resources)
    {
        if (resources.Text(FileName) is not { } text)
        {
            Debugger.Error($"The table {FileName} is missing.");
            return Default;
        }

        try
        {
            return Read(text);
        }
        catch (JsonException error)
        {
            Debugger.Error($"The table {FileName} can't be read: {error.Message}\n{text}");
            return Default;
        }
    }

    public DataSet? Find(string postfix) => DataSets.FirstOrDefault(set => set.Postfix == postfix);

    private static DataSetHandler Read(string text)
    {
        var table = JsonSerializer.Deserialize<DataSetHandler>(text, Options);
        if (table?.DataSets.Any(set => set is null) == true) throw new JsonException("A set is empty.");
        if (table?.DataSets.Sum(set => (long)set.Portion) > int.MaxValue) throw new JsonException("The portions are too large.");
        if (table?.DataSets.Count(set => set.Postfix == MasterSetName) != 1)
            throw new JsonException($"There must be one set named {MasterSetName}.");
        if (table.Master.IsLevelSet) return table;

        Debugger.Error($"The set {MasterSetName} must be a level set, and is treated as one.");
        return table with
        {
            DataSets = [.. table.DataSets.Select(set => set == table.Master ? set with { IsLevelSet = true } : set)],
        };
    }
}
