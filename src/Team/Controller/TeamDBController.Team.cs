namespace VelModule.TeamRef;

/// <summary>The player's team and its chat.</summary>
public sealed partial class TeamDBController
{
    private readonly List<ChatMessage> _chats = [];

    private object _teamToken = new(); // replaced when the team changes: calls that still have the old token stop
    private ChildListener? _myTeam;
    private ChildListener? _myTeamChat;
    private string _loadingTeamId = "";

    /// <summary>Data of the player's team. After the player has left, it is still the data of the last team.</summary>
    public Team TeamData { get; private set; } = new();

    /// <summary>Messages of the team's chat, oldest first.</summary>
    public IReadOnlyList<ChatMessage> Chats => _chats;

    public bool HasTeam() => _myTeam is not null;

    /// <summary>Loads a team and starts to listen for its changes. If several teams are requested at the same time, the last one is used.</summary>
    /// <exception cref="IOException">The database can't be reached. The call can be repeated.</exception>
    public async Task SetMyTeamRef(string teamId)
    {
        if (!CanRequest || MyData.UId.Length == 0 || string.IsNullOrWhiteSpace(teamId) || _loadingTeamId == teamId) return;
        SetMyTeamRefNull();
        (_loadingTeamId, var token) = (teamId, _teamToken);
        try
        {
            await FollowTeam(GetRootRef().Child("team_list").Child(teamId), token);
        }
        finally
        {
            if (token == _teamToken) _loadingTeamId = "";
        }
    }

    /// <summary>Stops listening to the team, or cancels loading it.</summary>
    public void SetMyTeamRefNull()
    {
        _teamToken = new();
        _loadingTeamId = "";
        _myTeam?.Dispose();
        _myTeamChat?.Dispose();
        (_myTeam, _myTeamChat) = (null, null);
        if (_dataSource is not null) ClearBadges();
    }

    private async Task FollowTeam()
    {
        if (MyData.TeamId != TeamData.UId) SetMyTeamRefNull();
        if (_myTeamChat is not null || string.IsNullOrWhiteSpace(MyData.TeamId)) return;
        var isLoaded = await Retry.Run(async () =>
        {
            await SetMyTeamRef(MyData.TeamId);
            return true;
        });
        if (!isLoaded) Debugger.Error("Cannot load the player's team. Trying again when the database can be reached.");
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
    }

    private async Task FollowTeam(DatabaseReference node, object token)
    {
        var team = new Team().Update(await node.GetValue());
        if (token != _teamToken) return;
        TeamData = team;
        _chats.Clear();
        Replace(team);
        var listener = await ChildListener.Listen(node, OnTeamInfoChanged);
        if (!TryKeep(listener, token)) return;

        _myTeam = listener;
        SetConnected(MyData.UId).Forget();
        if (string.IsNullOrWhiteSpace(team.ChatId)) return;
        var chatListener = await ChildListener.Listen(GetRootRef().Child("chat_list").Child(team.ChatId), OnTeamChatChanged, OnTeamChatRemoved);
        if (!TryKeep(chatListener, token)) return;

        _myTeamChat = chatListener;
        SuggestHeartRequest();
    }

    private bool TryKeep(ChildListener listener, object token)
    {
        if (token != _teamToken) listener.Dispose();
        return token == _teamToken;
    }

    private void OnTeamInfoChanged(DataSnapshot child)
    {
        Debugger.Verbose($"teamdb debug OnTeamInfoChanged {child.Key}");
        TeamData = TeamData.Update(child);
        Replace(TeamData);
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
    }

    private void OnTeamChatChanged(DataSnapshot child)
    {
        if (new ChatMessage(child) is not { UId.Length: > 0 } message) return;
        Debugger.Verbose("teamdb debug OnTeamChatChanged");
        var index = _chats.FindIndex(other => other.UId == message.UId);
        if (index >= 0) _chats[index] = message;
        else _chats.Add(message);
        _chats.Sort((first, second) => first.SendTime.CompareTo(second.SendTime));
        UpdateBadges(message, isNew: index < 0);
        OnMyChatValueChanged.ThrottleInvoke(Chats);
    }

    private void OnTeamChatRemoved(DataSnapshot child)
    {
        if (child.Child("uid").ToStr() is not { } uid || _chats.RemoveAll(message => message.UId == uid) == 0) return;
        Debugger.Verbose("teamdb debug OnTeamChatRemoved");
        RemoveBadges(uid);
        OnMyChatValueChanged.ThrottleInvoke(Chats);
    }
}
