using System.Text.Json;
using System.Text.Json.Nodes;
using HeartSystem;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Social;
using VovUzorudid.Store;

namespace Coppermere.Account.Tests;

public sealed class MirrorleafHelperTests : SavesFixture
{
    private readonly List<string> _requests = []; // requests to the server
    private string? _folder; // data folder of the computer; null for none
    private ResolveDataConflictResult? _choice; // null if the player must not be asked

    private bool _isBusy; // the player can't be asked now

    private Action? _duringChoice; // runs while the player is choosing

    public override bool IsReadyToResolve => !_isBusy;

    public override Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        _duringChoice?.Invoke();
        return Task.FromResult(_choice!.Value);
    }

    [SetUp]
    public void Reset()
    {
        _requests.Clear();
        _choice = null;
        _folder = null;
        _isBusy = false;
        _duringChoice = null;
    }

    [Test]
    public void Game_continues_on_another_computer_without_a_question()
    {
        var computers = new[] { new Preferences(), new Preferences() };
        for (var level = 1; level <= 60; level++)
        {
            StartOn(computers[level % 2]);
            Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal()), Is.EqualTo((level - 1, 2 * (level - 1))));
            Win(level);
        }
    }

    [Test]
    public void Gifts_are_given_only_once_across_computers()
    {
        StartOn(new());
        for (var level = 1; level <= 20; level++) Win(level);
        Assert.That(Gift.Free.Receive());
        FreeUnlockBoosters.Take(BoosterInfo.Of(BoosterType.HAMMER));
        EpisodeClearManager.GiveNextEpisodeClearReward(EpisodeClearManager.GetNextEpisodeClearReward());
        DailyRewardManager.ReceiveTodayReward();
        Assert.That(Sales.Of(Continues.Next(used: 0, usedFreeContinue: false)).TryToBuy());
        Wait(seconds: 1);
        var owned = Wallet.Inventory.ToDictionary(item => item.Id, item => item.Count);

        Preferences.Current = new();
        Loop.GetSingleton<DeviceClock>().TimeDiff = -7 * 24 * 60 * 60;
        Gift.RememberVisit(); // the last visit to this computer was a week ago
        StartOn(Preferences.Current);
        Assert.That(Wallet.Inventory.ToDictionary(item => item.Id, item => item.Count), Is.EqualTo(owned));
        Assert.That((Gift.Free.IsDue(), Gift.WelcomeBack.IsDue(), DailyRewardManager.DidReceivedCurrentReward), Is.EqualTo((false, false, true)));
        Assert.That(FreeUnlockBoosters.Find(BoosterInfo.Of(BoosterType.HAMMER).MinLevelIndex), Is.Null);
        Assert.That((EpisodeClearManager.IsRewardAvailable(20), Continues.DidUsedFreeContinue), Is.EqualTo((false, true)));
    }

    [Test]
    public void Life_taken_out_of_the_mail_is_gone_on_another_computer()
    {
        StartOn(new());
        MailBox.AddSavedHeart(2);
        Win(1);
        HeartManager.UseHeart(1, "test");
        Assert.That(MailBox.UseSavedHeart());
        Wait(seconds: 1);
        StartOn(new());
        Assert.That(MailBox.SavedHeartCount, Is.EqualTo(1));
    }

    [TestCase(ResolveDataConflictResult.SelectClient, 1, 3, 1)]
    [TestCase(ResolveDataConflictResult.SelectServer, 120, 0, 120)]
    [TestCase(ResolveDataConflictResult.None, 1, 3, 120)]
    public void Conflicting_games_stay_unchanged_until_the_player_chooses(ResolveDataConflictResult choice, int level, int fails, int onServer)
    {
        StartOn(new());
        Win(120);

        Preferences.Current = new();
        Restart();
        Win(1); // played in a version that didn't sync yet
        for (var i = 0; i < 3; i++) LevelJournal.Current.Lose(121);
        _choice = choice;
        (SyncResult, ResolveDataConflictResult)? end = null;
        MirrorleafHelper.OnCompleteDataSync += (result, chosen) => end = (result, chosen);
        var sync = Open();
        Wallet.Save();
        Wait(seconds: 1);

        Assert.That(sync.Result, Is.EqualTo(choice == ResolveDataConflictResult.None ? SyncResult.Fail : SyncResult.Success));
        Assert.That(end, Is.EqualTo((sync.Result, choice)));
        Assert.That((PlayerInfo.HighestClearedLevelIndex, FailCount.Get(121)), Is.EqualTo((level, fails)));
        Assert.That(UGD.Read(Server.Parts[UGD.Kind]).hcli, Is.EqualTo(onServer));
    }

    [Test]
    public void Player_is_asked_even_if_both_computers_have_new_progress_only_in_events()
    {
        var (first, second) = (new Preferences(), new Preferences());
        EventDays.Open(nameof(DailyQuestManager));
        StartOn(first);
        Win(5);
        StartOn(second);
        LocalServers.Add("saves", (_, _) => LocalServers.Text("")); // the second computer is offline
        Collect(7);
        LocalServers.Add("saves", (request, _) => Answer(request));
        StartOn(first);
        Collect(2);
        _choice = ResolveDataConflictResult.SelectClient;
        StartOn(second);
        Assert.That(DailyQuestManager.Instance.CurrentProgress, Is.EqualTo(7));

        void Collect(int count)
        {
            LevelJournal.Current.Begin(5);
            DailyQuestManager.Instance.AddProgressInLevel(count);
            Win(5);
        }
    }

    [Test]
    public void Question_about_a_conflict_waits_until_the_player_can_be_asked()
    {
        StartOn(new());
        Win(60);
        Preferences.Current = new();
        Restart();
        Win(1);
        (_isBusy, _choice) = (true, ResolveDataConflictResult.SelectServer);
        var sync = Open();
        Wait(seconds: 60);
        Assert.That((MirrorleafHelper.HasConflict, sync.IsCompleted), Is.EqualTo((true, false)));
        _isBusy = false;
        Wait(seconds: 1);
        Assert.That((MirrorleafHelper.HasConflict, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, 60)));
    }

    [Test]
    public void Question_is_repeated_if_another_computer_has_played_on_during_the_choice()
    {
        StartOn(new());
        Win(1);
        PlayElsewhere(60);
        _choice = ResolveDataConflictResult.SelectClient;
        var questions = 0;
        _duringChoice = () =>
        {
            if (++questions == 1) PlayElsewhere(61);
        };
        Win(2);
        Assert.That((questions, UGD.Read(Server.Parts[UGD.Kind]).hcli), Is.EqualTo((2, 2)));

        void PlayElsewhere(int level)
        {
            var game = JsonNode.Parse(Server.Parts[UGD.Kind])!;
            game["hcli"] = level;
            Server.Claim(new("another computer"));
            Server.Update(new("another computer", new() { [UGD.Kind] = game.ToJsonString() }, "its upload"));
        }
    }

    [Test]
    public void Rejected_uploads_are_reported_and_sent_again()
    {
        StartOn(new());
        var reasons = new List<UploadFailReason>();
        MirrorleafHelper.OnFailUploadData += reasons.Add;
        Server.Claim(new("another computer"));
        Win(1);
        Assert.That(reasons, Is.EqualTo(new[] { UploadFailReason.SessionExpired }));
        Assert.That(UGD.Read(Server.Parts[UGD.Kind]).hcli, Is.EqualTo(1));
    }

    [Test]
    public void Progress_without_servers_is_uploaded_soon_after_they_are_back()
    {
        StartOn(new());
        LocalServers.Add("saves", (_, _) => LocalServers.Text(""));
        Win(1);
        Wait(seconds: 300);
        LocalServers.Add("saves", (request, _) => Answer(request));
        Wait(seconds: 31);
        Assert.That(UGD.Read(Server.Parts[UGD.Kind]).hcli, Is.EqualTo(1));
    }

    [Test]
    public async Task Rankings_forget_the_scores_of_a_replaced_game()
    {
        StartOn(new());
        Win(60);
        Preferences.Current = new();
        Restart();
        var rankings = SocialPlatformInstance.Instance;
        rankings.Initialize();
        await SocialInfoReporter.ReportProgress(100, SocialPlatformConfig.Achievements[^1].Id);
        await rankings.Authenticate();
        await SocialInfoReporter.ReportScore(99, SocialPlatformConfig.BestStage);
        Assert.That(Open().Result, Is.EqualTo(SyncResult.Success));
        await LeaderBoardReporter.SyncLeaderBoard();
        await AchievementReporter.SyncAchievement(isForce: true);
        Assert.That((await rankings.SocialThirdPartyHelper.LoadRanking(SocialPlatformConfig.BestStage))!.Single(rank => rank.IsMe).Score, Is.EqualTo(60));
        Assert.That(await rankings.SocialThirdPartyHelper.LoadAchievements(), Is.Empty);
    }

    [Test]
    public void Data_of_additional_converters_is_synced()
    {
        var computer = new Preferences();
        computer.SetString(Diary.Kind, "Rain.");
        StartOn(computer, new Diary());
        computer.SetString(Diary.Kind, "Sun!");
        Win(1);
        StartOn(new(), new Diary());
        Assert.That(Preferences.Current.GetString(Diary.Kind), Is.EqualTo("Rain."), "this change was never reported");

        StartOn(computer, new Diary());
        MirrorleafHelper.UploadClientData(Diary.Kind);
        Wait(seconds: 1);
        StartOn(new(), new Diary());
        Assert.That(Preferences.Current.GetString(Diary.Kind), Is.EqualTo("Sun!"));
    }

    [TestCase("ULDL@1", "")]
    [TestCase("ULDL@1", """{"sData":"3,0,0."}""")]
    [TestCase("ULDL@one", """{"sData":"3,0,0."}""")]
    [TestCase("UGD", """{"hcli":"high"}""")]
    public void Damaged_games_are_not_loaded(string part, string text)
    {
        StartOn(new());
        Win(60);
        Server.Parts[part] = text;

        Preferences.Current = new();
        Restart();
        Assert.That(Open().Result, Is.EqualTo(SyncResult.Fail));
        Win(1);
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(60), Server.Parts[part]), Is.EqualTo((1, 0, text)));
    }

    [Test]
    public void Levels_without_a_record_on_the_server_keep_their_stars()
    {
        var (first, second) = (new Preferences(), new Preferences());
        StartOn(first);
        Win(5);
        StartOn(second);
        Win(60);
        Win(61);
        Server.Parts.Remove("ULDL@0");
        StartOn(new()); // doesn't know the stars either, and must not upload that there are none
        Wait(seconds: 1);
        foreach (var computer in new[] { first, new() })
        {
            StartOn(computer);
            Wait(seconds: 1);
            Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal()), Is.EqualTo((61, 6)));
        }
    }

    [Test]
    public void Progress_that_testers_set_is_uploaded()
    {
        StartOn(new());
        PlayerInfo.Clear(60);
        StarCount.Set(60, 3);
        Wait(seconds: 1);
        StartOn(new());
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(60)), Is.EqualTo((60, 3)));
    }

    [Test]
    public void Games_with_invalid_values_are_loaded_completely_or_not_at_all()
    {
        StartOn(new());
        Win(60);
        Gift.Free.Receive();
        DailyRewardManager.ReceiveTodayReward();
        Wait(seconds: 1);
        var parts = Server.Parts;
        string[] values =
        [
            "null", "-1", "-1000000", "2147483647", "1e99", "true", "\"\"", "\"x\"",
            "[]", "[null]", "[-1, 2147483647]", "{}", """{ "coin": null }""", """{ "coin": -5, "": 2147483647 }""",
            "\"9999-12-31T23:59:59.9999999Z\"", "\"0001-01-01T00:00:00+14:00\"", """{ "TIMER_INFINITE_HEART": "9999-12-31T23:59:59Z" }""",
        ];
        foreach (var member in JsonNode.Parse(parts[UGD.Kind])!.AsObject().Select(member => member.Key))
        {
            foreach (var value in values)
            {
                var game = JsonNode.Parse(parts[UGD.Kind])!;
                game[member] = JsonNode.Parse(value);
                CheckLoading(UGD.Kind, game.ToJsonString());
            }
        }
        foreach (var record in new[] { "4,0,0", "-1,0,0", "3,99999999999,0", "3,0", "3,0,0,0", "٣,0,0", "" })
            CheckLoading("ULDL@0", $$"""{ "sData": "{{string.Concat(Enumerable.Repeat(record + ".", 50))}}" }""");
        foreach (var text in new[] { null, "", "null", "5", "[]", "{}", """{ "sData": null }""", """{ "sData": 5 }""" })
            foreach (var part in new[] { UGD.Kind, "ULDL@0", "ULDL@7" }) CheckLoading(part, text);
        foreach (var part in new[] { "ULDL", "ULDL@-1", "ULDL@2147483647", "ULDL@99999999999", "UGD@0", "@", "" }) CheckLoading(part, parts["ULDL@0"]);

        void CheckLoading(string part, string? text)
        {
            Preferences.Current = new();
            Restart();
            (_choice, Server) = (ResolveDataConflictResult.SelectServer, new() { Stamp = "1", Parts = new(parts) { [part] = text! } });
            Wallet.Gain("coin", 7, "test");
            var (isLoaded, description) = (Open().Result == SyncResult.Success, $"{part}: {text}");
            var expected = isLoaded ? UGD.Read(Server.Parts[UGD.Kind]) : new() { iitem = { ["coin"] = 7 } };
            Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(Math.Max(expected.hcli, 0)), description);
            if (expected.iitem.TryGetValue("coin", out var coins)) Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(Math.Max(coins, 0)), description);
            Win(61);
            Assert.That(TakeErrors(), Is.Empty, description);
            Assert.That(Server.Stamp != "1", Is.EqualTo(isLoaded), description); // unreadable games stay on the server for versions that can read them
        }
    }

    [TestCase(3, SyncResult.Success)]
    [TestCase(20, SyncResult.Fail)]
    public void Sync_waits_for_busy_converters_up_to_a_limit(int seconds, SyncResult result)
    {
        var diary = new Diary { IsBusy = true };
        MirrorleafHelper.AddDataConverter(diary);
        var sync = Open();
        Wait(seconds);
        diary.IsBusy = false;
        Wait(seconds: 2);
        Assert.That(sync.Result, Is.EqualTo(result));
    }

    [Test]
    public void Uploads_are_sent_as_form_data_after_the_game_is_on_the_disk()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        StartOn(new(_folder));
        Win(51);
        Assert.That(_requests, Is.EqualTo(new[] { "UpdateDeviceId 0", "LoadDataIfNotEqual 0", "ReplaceDataIfNotEqual 0", "UpdateData 51" }));
        Assert.That(Server.Parts.Keys, Is.EquivalentTo(new[] { "UGD", "ULDL@0", "ULDL@1" }));
        Assert.That(UriForm.ToUriString(new UpdateDataParam("D", new() { ["ULDL@0"] = """{"a":"ü&=+%"}""" })),
            Is.EqualTo("deviceId=D&maps[ULDL@0]=%7b%22a%22%3a%22%c3%bc%26%3d%2b%25%22%7d"));
    }

    protected override Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        _requests.Add($"{request.RequestUri!.Segments[^1]} {new Preferences(_folder).GetInt("HIGHEST_CLEARED_LEVEL")}");
        return base.Answer(request);
    }

    private void StartOn(Preferences computer, DataConverterBase? additional = null)
    {
        Preferences.Current = computer;
        Restart();
        if (additional is not null) MirrorleafHelper.AddDataConverter(additional);
        Assert.That(Open().Result, Is.EqualTo(SyncResult.Success));
    }

    private void Win(int level)
    {
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(level), stars: 2);
        Wait(seconds: 1);
    }

    private sealed class Diary : DataConverterBase
    {
        public const string Kind = "DIARY";

        public bool IsBusy { get; set; }

        public override bool IsReadyToSync => !IsBusy;

        public override string Key => Kind;

        public override DataObjectBase LoadFromClient(int index) => new Page(Preferences.Current.GetString(Kind));

        public override DataObjectBase LoadFromJsonStr(string jsonStr, int index) => JsonSerializer.Deserialize<Page>(jsonStr)!;

        public override void SaveToClient(DataObjectBase dataObject) => Preferences.Current.SetString(Kind, ((Page)dataObject).Text);

        public sealed class Page(string text) : DataObjectBase(Kind)
        {
            public string Text { get; } = text;
        }
    }
}
