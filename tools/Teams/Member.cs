using HeartSystem;
using Tarnwick;
using VovUzorudid.Store;

namespace Coppermere.Teams;

/// <summary>A player in a terminal, who sees the team's messages and types commands.</summary>
internal sealed class Member
{
    private const string Url = "https://teams.coppermere.invalid/";

    private readonly Dictionary<string, (string Arguments, string Description, Func<string, Task<string>> Run)> _commands;
    private readonly HashSet<string> _shown = []; // IDs of messages that were already shown
    private readonly TeamClient _client;

    public Member(string name)
    {
        _client = new(name);
        _commands = new()
        {
            ["teams"] = ("", "lists the teams that you can join", _ => ListTeams()),
            ["create"] = ("NAME", "creates a team", name => Create(name, isClosed: false)),
            ["create-closed"] = ("NAME", "creates a team whose leader must accept new members", name => Create(name, isClosed: true)),
            ["join"] = ("NAME", "joins a team, or asks its leader to let you in", Join),
            ["leave"] = ("", "leaves your team", async _ => Describe(await Teams.LeaveTeam(Me.TeamId, Me.UId))),
            ["members"] = ("", "lists the members of your team", _ => Task.FromResult(ListMembers())),
            ["accept"] = ("NAME", "accepts a new member", name => AnswerRequest(name, isAccepted: true)),
            ["decline"] = ("NAME", "declines a request to join", name => AnswerRequest(name, isAccepted: false)),
            ["promote"] = ("NAME", "makes another member the leader", name => ForMember(name, id => Teams.PromoteMember(Me.TeamId, Me.UId, id))),
            ["kick"] = ("NAME", "removes a member", name => ForMember(name, id => Teams.KickMember(Me.TeamId, Me.UId, id))),
            ["say"] = ("WORDS", "sends a message to your team",
                async words => Describe(new((await Teams.SendChatMessage(Me.TeamId, Me.Name, Me.UId, words)).Error), "")),
            ["chat"] = ("", "shows all messages again", _ => Task.FromResult(string.Join("\n", Teams.Chats.Select(Format)))),
            ["ask"] = ("", "asks your team for lives", async _ => Describe(new(await TeamClient.AskForHearts()))),
            ["give"] = ("", "sends a life to each member who has asked", _ => SendLives()),
            ["win"] = ("[STARS]", "wins your next level", stars => Task.FromResult(Win(stars))),
            ["chest"] = ("", "shows the stars in your team's chest", _ => Task.FromResult(DescribeChest())),
            ["open"] = ("", "opens the team's chest", async _ => await TeamGifts.CollectTeamChest(Me.UId) is > 0 and var coins
                ? $"There are {coins} coins in it."
                : "You can't open a chest now."),
            ["rename"] = ("NAME", "changes your name", async name => Describe(await Teams.ChangeName(Me.UId, name))),
            ["me"] = ("", "shows your level, coins and lives", _ => Task.FromResult($"{Me.Name}: level {PlayerInfo.HighestClearedLevelIndex + 1}, "
                + $"coins: {Wallet.GetItemCount(Items.Coin)}, lives from friends: {MailBox.SavedHeartCount}")),
            ["help"] = ("", "shows this list", _ => Task.FromResult(
                string.Join("\n", _commands!.Select(command => $"  {command.Key + " " + command.Value.Arguments,-20} {command.Value.Description}")))),
            ["quit"] = ("", "exits; you stay in your team", _ => Task.FromResult(Quit())),
        };
    }

    public bool HasQuit { get; private set; }

    /// <summary>The member couldn't start, because the folder can't be used.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>A command, or the connection at the start, is in progress. The next command has to wait.</summary>
    public bool IsBusy { get; private set; } = true;

    private static TeamDBController Teams => TeamDBController.Instance;

    private static User Me => Teams.MyData;

    public async Task Start(IRealtimeDatabase database)
    {
        try
        {
            await _client.Start(database, Url);
        }
        catch (IOException error)
        {
            Console.WriteLine($"Cannot use the teams' folder: {error.GetBaseException().Message}");
            HasQuit = HasFailed = true;
            return;
        }
        Teams.OnMyChatValueChanged.AddListener(_ => ShowNewMessages());
        Singleton<TeamGifts>.Instance.Received += reward => Console.WriteLine(reward.Sender.Length > 0
            ? $"* {reward.Sender} gives you a life."
            : $"* You get {reward.RewardCount} coins.");
        await GameLoop.Current.Waits.Until(() => Teams.InitState == TeamDBController.InitializeState.Initialized);
        var team = Teams.HasTeam() ? $"Your team is {Teams.TeamData.Name}." : "You have no team yet.";
        Console.WriteLine($"Hello {Me.Name}. {team} \"help\" lists the commands.");
        IsBusy = false;
    }

    public async Task Run(string line)
    {
        var words = line.Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
        if (words[0].Length == 0) return;
        IsBusy = true;
        try
        {
            var argument = words.ElementAtOrDefault(1) ?? "";
            var answer = !_commands.TryGetValue(words[0], out var command) ? $"Unknown command {words[0]}. Try \"help\"."
                : argument.Length == 0 && command.Arguments.Length > 0 && command.Arguments[0] != '[' ? $"Write {words[0]} {command.Arguments}."
                : await command.Run(argument);
            if (answer.Length > 0) Console.WriteLine(answer);
        }
        catch (IOException error)
        {
            Console.WriteLine($"Cannot access the teams' folder: {error.Message}");
        }
        IsBusy = false;
    }

    private static string Describe(DBResult result, string done = "Done.") => result.Error switch
    {
        DBErrorCode.None => done,
        DBErrorCode.UserNotJoinTeam or DBErrorCode.InappropriateParameter when Me.TeamId.Length == 0 => "You have no team.",
        DBErrorCode.NoAuthority => "Only the leader can do that.",
        DBErrorCode.KickMemberID => "This team has sent you away. You can't join it again yet.",
        _ => $"Failed: {result.Error}",
    };

    private static string Format(ChatMessage message) => message.Type switch
    {
        ChatType.System => $"* {message.Message}",
        ChatType.HeartRequest => $"* {message.Sender} asks for lives. ({message.Helpers.Count} sent)",
        ChatType.JoinRequest => $"* {message.Sender} would like to join.",
        _ => $"{message.Sender}: {message.Message}",
    };

    private static async Task<string> ListTeams()
    {
        var teams = await Teams.GetTeamList(0, PlayerInfo.HighestClearedLevelIndex + 1);
        return teams.Count == 0
            ? "There are no teams yet."
            : string.Join("\n", teams.Select(team => $"  {team.Name} ({team.CurrentMemberCount}/{team.MaxMemberCount}){(team.IsClosed ? ", closed" : "")}"));
    }

    private static async Task<string> Create(string name, bool isClosed) =>
        Describe(new((await Teams.CreateTeam(name, "", 0, 0, isClosed, 30, Me.UId, PlayerInfo.HighestClearedLevelIndex + 1)).Error), $"You lead {name} now.");

    private static async Task<string> Join(string name)
    {
        if ((await Teams.SearchTeam(name)).FirstOrDefault(team => team.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } team)
            return $"There is no team called {name}.";
        return Describe(await Teams.JoinTeam(team.UId, Me.UId, PlayerInfo.HighestClearedLevelIndex + 1),
            team.IsClosed ? $"The leader of {team.Name} has been asked." : $"Welcome to {team.Name}.");
    }

    private static string ListMembers() => Teams.HasTeam()
        ? string.Join("\n", Teams.TeamData.Members.Values.Select(member => $"  {member.UserName}, level {member.Level}"
            + $"{(member.IsLeader ? ", leader" : "")}{(member.IsOnline ? ", online" : "")}, lives sent this week: {member.WeeklyHeartCount}"))
        : "You have no team.";

    private static async Task<string> AnswerRequest(string name, bool isAccepted)
    {
        if (Teams.Chats.FirstOrDefault(message => message.Type == ChatType.JoinRequest && message.Sender == name) is not { } request)
            return $"{name} hasn't asked to join.";
        return Describe(await (isAccepted ? Teams.AcceptJoinRequest(Me.TeamId, request.UId) : Teams.DeclineJoinRequest(Me.TeamId, request.UId)));
    }

    private static async Task<string> ForMember(string name, Func<string, Task<DBResult>> act) =>
        Teams.TeamData.Members.Values.FirstOrDefault(member => member.UserName == name) is { } member
            ? Describe(await act(member.UserId))
            : $"{name} isn't in your team.";

    private static async Task<string> SendLives()
    {
        var given = 0;
        var requests = Teams.Chats
            .Where(message => message.Type == ChatType.HeartRequest && message.SenderId != Me.UId && !message.Helpers.Contains(Me.UId)).ToArray();
        foreach (var request in requests)
            if ((await Teams.SendHeart(Me.TeamId, request.UId, Me.UId)).Error == DBErrorCode.None) given++;
        return given == 0 ? "Nobody needs a life." : given == 1 ? "You have sent one life." : $"You have sent {given} lives.";
    }

    private static string Win(string stars)
    {
        var count = int.TryParse(stars, out var number) ? Math.Clamp(number, 1, LevelResult.MaxStars) : LevelResult.MaxStars;
        var result = LevelJournal.Current.Win(PlayerInfo.HighestClearedLevelIndex + 1, count);
        return $"Level {result.Level} is won, with {result.Stars} stars.";
    }

    private static string DescribeChest() => TeamChestManager.Instance.CurrChestInfo is { HasData: true } chest
        ? $"{chest.CurrStarCount} of {chest.TargetStarCount} stars{(chest.IsOpenableChest ? ": it can be opened" : "")}"
        : "Your team has no chest yet: win a level.";

    private string Quit()
    {
        HasQuit = true;
        return "";
    }

    private void ShowNewMessages()
    {
        foreach (var message in Teams.Chats.Where(message => _shown.Add(message.UId) && message.SenderId != Me.UId)) Console.WriteLine(Format(message));
    }
}
