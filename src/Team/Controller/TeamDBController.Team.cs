namespace VelModule.TeamRef;

/// <summary>The player's team and what is said there.</summary>
public sealed partial class TeamDBController
{
    private readonly List<ChatMessage> _chats = [];

    private object _teamLife = new(); // as long as the player is in it
    private ChildListener? _myTeam;
    private ChildListener? _myTeamChat;
    private string _loadingTeamId = "";

    /// <summary>The last one, if the player has left it.</summary>
    public Team TeamData { get; private set; } = new();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ChatMessage> Chats => _chats;

    public bool HasTeam() => _myTeam is not null;

    /// <summary>Loads a team and follows it from then on. Of several that are asked for at once, the last one counts.</summary>
    /// <exception cref="IOException">The database doesn't answer. It can be asked again.</exception>
    public async Task SetMyTeamRef(string teamId)
    {
        if (!IsAble || MyData.UId.Length == 0 || string.IsNullOrWhiteSpace(teamId) || _loadingTeamId == teamId) return;
        SetMyTeamRefNull();
        (_loadingTeamId, var life) = (teamId, _teamLife);
        try
        {
            await FollowTeam(GetRootRef().Child("team_list").Child(teamId), life);
        }
        finally
        {
            if (life == _teamLife) _loadingTeamId = "";
        }
    }

    /// <summary>Follows no team any more, nor loads one.</summary>
    public void SetMyTeamRefNull()
    {
        _teamLife = new();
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
        if (!isLoaded) Debugger.Error("The player's team can't be loaded. It is tried again when the database is back.");
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
    }

    private async Task FollowTeam(DatabaseReference node, object life)
    {
        var team = new Team().Update(await node.GetValue());
        if (life != _teamLife) return;
        TeamData = team;
        _chats.Clear();
        Renew(team);
        var listener = await ChildListener.Listen(node, OnTeamInfoChanged);
        if (!Keep(listener, life)) return;

        _myTeam = listener;
        SetConnected(MyData.UId).Forget();
        if (string.IsNullOrWhiteSpace(team.ChatId)) return;
        var chatListener = await ChildListener.Listen(GetRootRef().Child("chat_list").Child(team.ChatId), OnTeamChatChanged, OnTeamChatRemoved);
        if (!Keep(chatListener, life)) return;

        _myTeamChat = chatListener;
        SuggestHeartRequest();
    }

    private bool Keep(ChildListener listener, object life)
    {
        if (life != _teamLife) listener.Dispose();
        return life == _teamLife;
    }

    private void OnTeamInfoChanged(DataSnapshot child)
    {
        Debugger.Verbose($"teamdb debug OnTeamInfoChanged {child.Key}");
        TeamData = TeamData.Update(child);
        Renew(TeamData);
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
    }

    private void OnTeamChatChanged(DataSnapshot child)
    {
        if (new ChatMessage(child) is not { UId.Length: > 0 } message) return;
        Debugger.Verbose("teamdb debug OnTeamChatChanged");
        var place = _chats.FindIndex(other => other.UId == message.UId);
        if (place >= 0) _chats[place] = message;
        else _chats.Add(message);
        _chats.Sort((one, other) => one.SendTime.CompareTo(other.SendTime));
        UpdateBadges(message, isNew: place < 0);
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
