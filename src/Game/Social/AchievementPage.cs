using VovUzorudid.Social;

namespace Custom;

/// <summary>The titles that players earn with stars. Omits titles that need more stars than all levels have.</summary>
internal sealed class AchievementPage : SocialPage
{
    private const float TrophyHeight = 250;
    private const float RowHeight = 116;

    private AchievementPage(AchievementDescription[] all, IReadOnlySet<string> reached) : base("Achievements", TrophyHeight, RowHeight, all.Length)
    {
        var (stars, count) = (StarCount.CalculateTotal(), all.Count(achievement => reached.Contains(achievement.Id)));
        foreach (var achievement in all) Rows.Add(new AchievementRow(achievement, stars, reached.Contains(achievement.Id)));
        HighlightOffset = TopHeight + count * RowHeight;
        Add(
            new Thing("Rays", Box.Top(900, 900, y: -320), new Image("rays") { TakesTouches = false }, new ShineRotate(10)),
            new Thing("Trophy", Box.Top(230, 214, -160, 22), new Image("trophy") { TakesTouches = false }),
            new Thing("Count", Box.Top(360, 130, 120, 60), new Label($"{count} of {all.Length}\n<size=36>titles are yours", 64, GameText.OnBlue)),
            Rows);
    }

    /// <inheritdoc cref="RankingPage.Load"/>
    public static async Task<SocialPage?> Load()
    {
        await AchievementReporter.SyncAchievement(isForce: true);
        return await SocialPlatformInstance.Instance.SocialThirdPartyHelper.LoadAchievements() is { } reached
            ? new AchievementPage(
                [.. SocialPlatformConfig.Achievements.Where(achievement => achievement.Stars <= LevelResult.MaxStars * ThemeInfo.Current.MaxLevel)], reached)
            : null;
    }
}
