namespace VovUzorudid.Social;

public static class AchievementReporterExtension
{
    // The others keep their names.
    private static readonly Dictionary<string, string> Changed = new()
    {
        ["yellowdesert"] = "stickyvalley",
        ["rockfield"] = "snowsugar",
        ["darkantarctica"] = "wondercanyon",
        ["antarctica"] = "mysticvillage",
        ["grassland"] = "",
        ["gemmine"] = "orchardhill",
        ["forestarea"] = "fudgedesert",
    };

    private static readonly HashSet<string> Unchanged =
    [
        "switchland", "dazzlingglazegow", "submeringue", "patissiersmuffin", "hardribbon", "madagascolor", "luckyforest",
        "candybeanbay", "magicalmarmalade", "bakersfryingpan", "spreaderwood", "blueicemountain", "spreaderbiadesert",
    ];

    extension(AchievementReporter)
    {
        /// <summary>The name that achievements have for a theme. One that nobody knows stays as it is.</summary>
        public static string GetChangedThemeId(string themeId, bool isReturnToUpper)
        {
            Debugger.Assert(Changed.ContainsKey(themeId) || Unchanged.Contains(themeId), $"achievement themeid is invalid - {themeId}");
            var id = Changed.GetValueOrDefault(themeId, themeId);
            return isReturnToUpper ? id.ToUpperInvariant() : id;
        }
    }
}
