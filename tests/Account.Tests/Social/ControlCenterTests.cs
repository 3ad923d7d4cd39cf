using Coppermere.Player;
using Tarnwick;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VovUzorudid;
using VovUzorudid.Store;

namespace Coppermere.Account.Tests;

public sealed class ControlCenterTests : ServicesFixture, IAlerts
{
    private const int TesterLevel = 1 << 27;

    private readonly List<string> _read = [];
    private bool _isClosedWithoutAnswer;

    [SetUp]
    public void Listen()
    {
        Configure("""{ "requestKey": "coppermere-match", "controlCenterUrl": "https://control.invalid", "hosts": { "control.invalid": "control" } }""");
        NativeInterface.Alerts = this;
        _read.Clear();
        _isClosedWithoutAnswer = false;
    }

    [TestCase("coin", "50", null, "Have fun!\nCoins x 50", 50)]
    [TestCase("gamemoney", "50", "inventory", "Have fun!\nCoins x 50", 50)]
    [TestCase("coin70", "2", "shop", "Have fun!\n70 Coins x 2", 140)]
    [TestCase("coin70_pkg", "2", null, "Have fun!\n70 Coins x 2", 140)]
    [TestCase(null, null, null, "Have fun!", 0)]
    [TestCase("coin", "0", null, null, 0)]
    [TestCase("coin", "-50", null, null, 0)]
    [TestCase("coin", "many", null, null, 0)]
    [TestCase("coin", "50", "elsewhere", null, 0)]
    [TestCase("wallet_inventory", "1", null, null, 0)]
    [TestCase("coin3800", "2000000", "shop", null, 0)]
    public void Valid_gifts_are_given_once_and_invalid_ones_never(string? item, string? amount, string? source, string? text, int coins)
    {
        for (var time = 0; time < 2; time++) Send(new Msg("7", "Hello", "Have+fun%21", source, item, amount));
        Assert.That(_read, Is.EqualTo(text is null ? [] : new[] { text }));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(coins));
        Assert.That(Preferences.Current.GetInt("ControlCenter_7"), Is.EqualTo(text is null ? 0 : 1));
    }

    [Test]
    public void News_that_was_read_is_stored_at_the_end_of_the_frame()
    {
        var folder = Directory.CreateTempSubdirectory();
        Preferences.Current = new(folder.FullName);
        Send(new Msg("7", "Hello", "News"));
        Preferences.Current.Flush(); // writes changes to the disk, as at the end of each frame
        Assert.That(new Preferences(folder.FullName).GetInt("ControlCenter_7"), Is.EqualTo(1));
    }

    [Test]
    public void Messages_cannot_overwrite_stored_values()
    {
        PlayerInfo.Clear(24);
        Preferences.Current.SetInt("read by an early version", 1);
        Send(new("HIGHEST_CLEARED_LEVEL", "a", "a"), new("read by an early version", "b", "b"));
        Assert.That(_read, Is.EqualTo(new[] { "a" }));
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(24));
    }

    [Test]
    public void Deep_links_work_only_for_testers()
    {
        var link = new Dictionary<string, string> { ["UserLv"] = $"{TesterLevel | 1 << 14}" };
        ControlCenter.OnDeepLink("open", link);
        Assert.That(Profile.IsIapWhale, Is.False);
        Fetch($$"""{ "userLv": {{TesterLevel}} }""");
        ControlCenter.OnDeepLink("open", link);
        Assert.That(Profile.IsIapWhale);
    }

    [Test]
    public void Push_message_gives_its_gift_once()
    {
        var data = new Dictionary<string, string> { ["idx"] = "7", ["title"] = "Hello", ["desc"] = "Hi", ["item"] = "coin", ["amount"] = "50" };
        for (var time = 0; time < 2; time++) ControlCenter.OnFIRMessageReceived(new(null, null, data));
        ControlCenter.OnFIRMessageReceived(new("Hello", null));
        ControlCenter.OnFIRMessageReceived(new("Hello", "News"));
        Assert.That(_read, Is.EqualTo(new[] { "Hi\nCoins x 50", "News" }));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(50));
    }

    [Test]
    public void Push_message_without_an_idx_gives_its_gift_each_time()
    {
        var gift = new Dictionary<string, string> { ["title"] = "Hello", ["desc"] = "Hi", ["item"] = "coin", ["amount"] = "50" };
        ControlCenter.OnFIRMessageReceived(new("Hello", "News"));
        _isClosedWithoutAnswer = true;
        for (var time = 0; time < 2; time++) ControlCenter.OnFIRMessageReceived(new(null, null, gift));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(100));

        ControlCenter.OnMessageArrived = _ => { }; // doesn't show the message, as if the game had ended before that
        ControlCenter.OnFIRMessageReceived(new(null, null, gift));
        ControlCenter.OnMessageArrived = null;
        for (var start = 0; start < 2; start++) ControlCenter.Initialize();
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(150));
    }

    [Test]
    public void Gift_already_received_on_another_computer_is_not_announced()
    {
        Msg? waiting = null;
        ControlCenter.OnMessageArrived = message => waiting = message;
        Send(new Msg("7", "Hello", "For you!", item: "coin", amount: "50"));
        KeyedValues.LoadData(new() { once = new() { ["ControlCenter_7"] = 1 } }); // the other computer's game, loaded before the map opens
        ControlCenter.ShowAlert(waiting!).Forget();
        Assert.That(_read, Is.Empty, "the player would get nothing");
    }

    [Test]
    public void Invalid_messages_do_not_hide_valid_ones()
    {
        var path = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(path, "control"));
        File.WriteAllText(Path.Combine(path, "control", "everyone.json"), """
            { "userLv": null, "message": [null, 5, { "idx": 7, "desc": "a" }, { "desc": "b" }, { "idx": "8", "desc": "c", "needAck": "1" }] }
            """);
        LocalServers.Add("control", ControlServer.Make(new(path, isShared: false)));
        for (var time = 0; time < 2; time++) Await(Fetch());
        Assert.That(_read, Is.EqualTo(["b", "c"]));
        var readers = Path.Combine(path, "control", "read.json");
        Assert.That(() => File.Exists(readers) ? File.ReadAllText(readers) : "", Does.Contain("\"8\": 1").After(5000, 20));
    }

    [TestCase("{")]
    [TestCase("""{ "message": 5 }""")]
    public void Invalid_responses_are_ignored(string answer)
    {
        Fetch(answer);
        Assert.That(_read, Is.Empty);
    }

    Task<bool> IAlerts.Ask(string title, string message, string positiveButton, string? negativeButton)
    {
        _read.Add(message);
        return Task.FromResult(!_isClosedWithoutAnswer);
    }

    [Test]
    public void Messages_that_are_added_during_the_game_are_delivered()
    {
        var path = Directory.CreateTempSubdirectory().FullName;
        var folder = new ServerFolder(path, isShared: false);
        Write(1);
        ControlCenter.Initialize();
        Assert.That(Await(Start()));
        File.WriteAllText(Path.Combine(path, "messages", "everyone.json"), """[{ "NotificationTi"""); // the file isn't complete yet
        for (var look = 0; look < 50; look++)
        {
            Loop.Step(1);
            Thread.Sleep(1);
        }
        foreach (var count in (int[])[3, 4])
        {
            Write(count);
            SpinWait.SpinUntil(() =>
            {
                Loop.Step(1);
                return _read.Count >= count - 1;
            }, millisecondsTimeout: 60_000);
        }
        Assert.That(_read, Is.EqualTo(["News 2", "News 3", "News 4"]));

        void Write(int count) => folder.RunExclusively(() =>
        {
            folder.Write("messages", "everyone", Enumerable.Range(1, count).Select(news => new FirebaseMessageArgs("Hello", $"News {news}")).ToArray());
            return true;
        });

        async Task<bool> Start()
        {
            await FirebaseInitializer.Init(new LocalMessaging(folder));
            return FirebaseInitializer.CheckAndFixedFirebase;
        }
    }

    private void Send(params Msg[] messages) => Fetch($$"""{ "userLv": 1024, "message": {{SimpleJsonConverter.Serialize(messages)}} }""");

    private void Fetch(string answer)
    {
        LocalServers.Add("control", (_, _) => LocalServers.Text(Encryptor.Encrypt(answer)));
        Await(Fetch());
    }

    private static async Task<bool> Fetch()
    {
        await ControlCenter.GetControlCenterInfo();
        return true;
    }
}
