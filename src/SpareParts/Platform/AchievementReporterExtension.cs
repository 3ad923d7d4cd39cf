namespace VovUzorudid.Social;

public static class AchievementReporterExtension
{
    // Themes that have a different name in achievements. The key is the theme's own name.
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
        /// <summary>Returns the name that achievements use for a theme. Unknown names are returned unchanged.</summary>
        public static string GetChangedThemeId(string themeId, bool isReturnToUpper)
        {
            Debugger.Assert(Changed.ContainsKey(themeId) || Unchanged.Contains(themeId), $"achievement themeid is invalid - {themeId}");
            var id = Changed.GetValueOrDefault(themeId, themeId);
            return isReturnToUpper ? id.ToUpperInvariant() : id;
        }
    }
}
