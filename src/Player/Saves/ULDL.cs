using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Player;

/// <summary>The records of fifty consecutive levels.</summary>
/// <param name="index">Index of this block of levels, from 0.</param>
public sealed class ULDL(int index) : DataObjectBase(Kind, index)
{
    public const string Kind = "ULDL";
    public const int LevelCount = 50;

    /// <summary>Stars, losses before the first win, and losses since the last win, for each level. Two levels look like this: "3,1,0.2,0,4."</summary>
    public string sData { get; init; } = "";

    [JsonIgnore]
    public int Stars => ReadLevels().Sum(level => level.StarCount);

    /// <summary>Returns the index of the block that contains a level.</summary>
    public static int IndexOf(int level) => (level - 1) / LevelCount;

    public static ULDL LoadFromClient(int index) => new(index)
    {
        sData = string.Concat(LevelsOf(index).Select(LevelInfoWrapper.Get).Select(level =>
            string.Create(CultureInfo.InvariantCulture, $"{level.StarCount},{level.FailCount},{level.StraightFailCount}."))),
    };

    public static void DeleteAll()
    {
        foreach (var key in Preferences.Current.Keys)
            if (key.StartsWith(UserLevelData.KeyStart, StringComparison.Ordinal)) Preferences.Current.DeleteKey(key);
        LevelInfoWrapper.ClearPool();
    }

    /// <exception cref="FormatException">The data is damaged.</exception>
    public static ULDL Read(int index, string json)
    {
        if (index < 0 || index > IndexOf(PlayerInfo.MaxLevels)) throw new FormatException($"There is no block {index} of levels.");
        var block = new ULDL(index) { sData = JsonDocument.Parse(json).RootElement.GetProperty(nameof(sData)).GetString() ?? "" };
        block.ReadLevels();
        return block;
    }

    /// <summary>Stores the records of this block's levels on the device, or none if any of them is damaged.</summary>
    public void SaveToClient()
    {
        foreach (var level in ReadLevels()) level.Save();
    }

    private static IEnumerable<int> LevelsOf(int index) => Enumerable.Range(index * LevelCount + 1, LevelCount);

    private UserLevelData[] ReadLevels()
    {
        var records = sData.Split('.');
        if (records.Length <= LevelCount) throw new FormatException($"{Key} has fewer than {LevelCount} levels.");
        return [.. LevelsOf(Index).Zip(records, ReadLevel)];
    }

    private static UserLevelData ReadLevel(int level, string record) =>
        record.Split(',') is [var stars, var fails, var straightFails] && Number(stars) is <= LevelResult.MaxStars and var starCount
            ? new(level) { StarCount = starCount, FailCount = Number(fails), StraightFailCount = Number(straightFails) }
            : throw new FormatException($"The record of level {level} is damaged: {record}");

    private static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
