using System.Globalization;

namespace Coppermere.Player;

/// <summary>The records of fifty levels as one short text, for where they are kept a second time.</summary>
public static class ULDL
{
    public const int LevelCount = 50;

    /// <summary>Of the block in which a level is, from 0.</summary>
    public static int IndexOf(int level) => (level - 1) / LevelCount;

    /// <summary>Stars, losses before the first win and losses since the last, and a full stop behind each level.</summary>
    public static string LoadFromClient(int index) => string.Concat(LevelsOf(index).Select(UserLevelData.Load).Select(level =>
        string.Create(CultureInfo.InvariantCulture, $"{level.StarCount},{level.FailCount},{level.StraightFailCount}.")));

    /// <summary>Stores all of them, or none.</summary>
    /// <exception cref="FormatException">The text is damaged.</exception>
    public static void SaveToClient(int index, string data)
    {
        var records = data.Split('.');
        if (records.Length <= LevelCount) throw new FormatException($"Block {index} of the levels ends too early.");
        foreach (var level in LevelsOf(index).Zip(records, Read).ToArray()) level.Save();
    }

    private static IEnumerable<int> LevelsOf(int index) => Enumerable.Range(index * LevelCount + 1, LevelCount);

    private static UserLevelData Read(int level, string record) =>
        record.Split(',') is [var stars, var fails, var straightFails]
            ? new() { Level = level, StarCount = Number(stars), FailCount = Number(fails), StraightFailCount = Number(straightFails) }
            : throw new FormatException($"The record of level {level} is damaged: {record}");

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
