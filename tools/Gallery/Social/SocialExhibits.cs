using Coppermere.Gallery.Popups;
using Coppermere.Loop;
using Coppermere.Player;
using Coppermere.Stage;
using Custom;
using VovUzorudid.Social;

namespace Coppermere.Gallery.Social;

internal static class SocialExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(SocialPopup.Kind, "the player's position in the ranking", 0, before: () => Win(levels: 60, stars: 2)),
        PopupExhibits.Open(SocialPopup.Kind, "a new player at the end of the ranking", 0, "new"),
        PopupExhibits.Open(SocialPopup.Kind, "the best player", 0, "first", () => Win(levels: 320, stars: 3)),
        PopupExhibits.Open(SocialPopup.Kind, "the levels of neighbors in the ranking", 1, "levels", () => Win(levels: 60, stars: 2)),
        PopupExhibits.Open(SocialPopup.Kind, "the player's titles, and the next one", 2, "titles", () => Win(levels: 60, stars: 2)),
        PopupExhibits.Open(SocialPopup.Kind, "the service can't be reached", 0, "offline",
            () => SocialPlatformInstance.Instance.SocialThirdPartyHelper = new UnreachableService()),
        PopupExhibits.Open(NoticePopup.Kind, "a long message from the game's makers",
            new Notice("Alert", "mascot_read", "Receive Items", "Coins x 150\nFruit Bundle x 1\nHammer x 3\nRainbow Fruit x 2\nLives x 5", "Receive"), "long"),
    ];

    private static void Win(int levels, int stars)
    {
        PlayerInfo.Clear(levels);
        for (var level = 1; level <= levels; level++) StarCount.Set(level, stars);
    }

    private sealed class UnreachableService : ISocialThirdPartyHelper
    {
        public bool IsSignedIn => false;

        public Task<bool> SignIn() => Task.FromResult(false);

        public void UnAuthenticate() { }

        public Task<bool> ReportScore(string leaderboard, long score) => SignIn();

        public Task<bool> ReportProgress(string achievement, float percent) => SignIn();

        public Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard) => Task.FromResult<IReadOnlyList<Rank>?>(null);

        public Task<IReadOnlySet<string>?> LoadAchievements() => Task.FromResult<IReadOnlySet<string>?>(null);
    }
}
