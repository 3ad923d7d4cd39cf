using Coppermere.Content;
using Coppermere.Storage;
using Tarnwick;
using VelModule.Lynxwood;
using VelModule.Network;
using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.AnalyticsFlechet;

namespace Custom.Tests.Shell;

/// <summary>Plays for several days, and checks that the game sends nothing about players without their consent.</summary>
public sealed class AnalyticsConsentTests
{
    private static readonly Resources Configuration = Resources.InMemory(new Dictionary<string, byte[]>
    {
        ["vovuzorudid.configuration"] = """
            { "timeUrl": "https://time.invalid/", "logUrl": "https://counts.invalid/", "hosts": { "time.invalid": "time", "counts.invalid": "counts" } }
            """u8.ToArray(),
    });

    private string _folder;
    private long _days;
    private IReadOnlyList<string> _stored = []; // keys stored at the end of the most recent day, just before the player's answer

    [SetUp]
    public void Begin() => (_folder, _days) = (Directory.CreateTempSubdirectory().FullName, 0);

    [Test]
    public void No_player_data_is_sent_without_consent()
    {
        PlayDay(answer: null);
        Assert.That(PlayDay(answer: false), Is.Empty);
        Assert.That(PlayDay(answer: true), Is.Empty);
        Assert.That(_stored, Has.None.Contains("AEO").And.None.Contains("ClearInfo").And.None.Contains("DeviceUniqueId").And.None.Contains("Session"));

        var sent = PlayDay(answer: false);
        Assert.That(sent, Does.Contain("Clearinfo").And.Contain("Tallyman").And.Contain("session").And.Contain("AEO_CONT").And.Contain("Chanceinfo"));
        PlayDay(answer: null);
        Assert.That(ReadSentData(), Is.EqualTo(sent));
    }

    /// <returns>Everything sent on this day and all days before. The player answers the question about consent after that.</returns>
    private string PlayDay(bool? answer)
    {
        using var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove);
        Resources.Current = Configuration.WithFallback(Resources.Current);
        Preferences.Current = new(Path.Combine(_folder, "player"));
        game.World.GetSingleton<DeviceClock>().TimeDiff = _days++ * 24 * 60 * 60;
        var counts = Path.Combine(_folder, "counts");
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.APPSFLYER, new EventFile(counts, "appsflyer")));
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new EventFile(counts, "firebase")));
        AnalyticsHelper.AddSender(new AnalyticsFlechetSender(Path.Combine(counts, "waiting")));
        LocalServers.Add("time", ServerTime.AnswerByDevice);
        Module.AddModuleContext(ServerTime.Instance);
        LocalServers.Add("counts", new LocalLogServer(new(counts, "game")).Answer);
        Director.Instance.Initialize().Forget();
        Assert.That(game.Until(() => Director.Instance.IsDirectorInitialized));

        game.Open(1);
        Assert.That(game.UntilReady());
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.GetCurrentStateIndex() == GameStateIndex.SUCCESS));
        game.Open(2);
        Assert.That(game.UntilReady());
        game.Session.ContinueGame(5);
        game.World.App.Pause();
        game.World.App.Resume();
        Wallet.Gain("coin", 70, "test");
        Wallet.Use("coin", 70, "test");
        BundlePopup.Kind.Show("beginnersbundle").Forget();
        game.Until(() => PlayedGame.Popup == nameof(BundlePopup) && !PopupManager.IsChanging);
        game.PressEscape();
        game.Step(60 * 60);

        var sent = ReadSentData();
        _stored = Preferences.Current.Keys;
        if (answer is { } isAgreed) Platform.IsTOSAgreed = isAgreed;
        game.World.App.Quit();
        Preferences.Current.Save();
        Preferences.Current.Flush(isLast: true);
        return sent;
    }

    private string ReadSentData() => string.Join('\n', Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)
        .Where(file => !file.Contains("player", StringComparison.Ordinal))
        .Order(StringComparer.Ordinal)
        .Select(file => $"{file}\n{File.ReadAllText(file)}"));
}
