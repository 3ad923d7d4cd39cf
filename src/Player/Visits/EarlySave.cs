using System.Globalization;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Progress in the format of versions before 20.1014.00: one text for each played level, in groups of up to 50 levels (themes).</summary>
public static class EarlySave
{
    private const int Themes = 55;
    private const int LevelsInTheme = 50;
    private const string Grade = "\"Grade\":";
    private const string MoreMoves = Items.MoreMoves;
    private const int SwapsForMoreMoves = 3;

    public static bool Exists => Records().Any();

    /// <summary>Converts this progress to the current format. Keeps newer results that are better.</summary>
    public static void Migrate()
    {
        var level = 0;
        foreach (var record in Records())
        {
            level++;
            var stars = StarsIn(record);
            if (stars == 0) continue;
            LevelJournal.Current.Restore(level, stars);
        }
        if (level == 0) return;

        EpisodeClearManager.SkipChests();
        if (Wallet.GetItemCount(MoreMoves) is > 0 and var count && Wallet.Use(MoreMoves, count, "migration"))
            Wallet.Gain(Items.Switcher, count * SwapsForMoreMoves, "migration");
    }

    // Reads the texts in the order of the levels. Levels are numbered without gaps, even if a theme had fewer than 50 levels.
    private static IEnumerable<string> Records() =>
        from theme in Enumerable.Range(0, Themes)
        from level in Enumerable.Range(0, LevelsInTheme)
        let record = Preferences.Current.GetString(string.Create(CultureInfo.InvariantCulture, $"themes.{theme}.levels.{level}"))
        where record.Length > 0
        select record;

    private static int StarsIn(string record)
    {
        var grade = record.LastIndexOf(Grade, StringComparison.Ordinal);
        return grade < 0 ? 0 : record.Skip(grade).FirstOrDefault(char.IsAsciiDigit, '0') - '0';
    }
}
