namespace Custom;

/// <summary>Shows purchases from a season's shop in a chest. At New Year, a fortune-cookie saying follows.</summary>
internal static class SeasonChest
{
    private static readonly string[] Fortunes =
    [
        "For success today\nlook first to yourself.",
        "A merry heart does well\nlike a medicine.",
        "Everything in life is\njust a season.",
        "If you don’t do it excellently,\ndon’t do it at all.",
        "You will receive\nsome high prize or award.",
        "You will live long\nand enjoy life.",
        "Your wish will come true.",
        "Follow what calls you.",
        "Do not worry,\nyou will have great peace.",
        "Good things take time.",
        "Discover the power\nwithin yourself.",
        "Make a wise choice every day.",
        "Serendipity!",
        "Whatever will be, will be.",
        "Everything will be all right.",
        "Don’t dwell on the past.",
        "Love what you do.",
        "Look how far you’ve come.",
        "Ask. Trust. Give thanks.",
        "What good are wings,\nwithout the courage to fly?",
        "Get your hopes up.",
        "The most beautiful thing\nyou can wear is confidence.",
        "Inhale the future,\nexhale the past.",
        "Look forward, not behind.\nYour best days are to come.",
    ];

    /// <param name="season">The season to which the rewards belong.</param>
    /// <param name="rewards">At most eight rewards, which the player already owns.</param>
    public static async Task Open(Season season, IReadOnlyList<RewardInfo> rewards)
    {
        await RewardPopup.Kind.Show(new(rewards, season.Name, IsLocked: true));
        if (season == Season.NewYear) await NoticePopup.Kind.Show(new("FortunePopup", "mascot_gift", "Your fortune", Random.Shared.GetItems(Fortunes, 1)[0]));
    }
}
