using VelModule.Core;

namespace Custom;

/// <summary>Shows the ranking of the player's group, and the prize when the competition has ended. Returns true if the player wants to play.</summary>
public sealed class RankingPopup : BasePopupHandler
{
    private const float Frame = 372; // height of the panel without the list
    private const int MaxRows = 7; // number of rows visible at once
    private const float MoveSeconds = 1;

    private static readonly Dictionary<RankingEvent, PopupKind<bool>> Kinds =
        RankingEvent.All.ToDictionary(ranking => ranking, ranking => new PopupKind<bool>(ranking.Id + "Popup", () => new RankingPopup(ranking)));

    private readonly RankingManager _ranking;
    private readonly RankingLook _look;
    private readonly float _height; // height of the visible part of the list
    private readonly Label _header = new("", 36, GameText.OnCream) { Align = Align.Top };
    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _list;
    private readonly RankingPersonalRecord _ownRow;
    private readonly List<RankingPersonalRecord> _otherRows = [];
    private readonly TimeTag _time;
    private readonly TextButton _button;
    private IReadOnlyList<RankingInfo> _members = [];
    private int _rank;
    private float _shownRank; // rank at which the player's row is drawn; between two ranks while it moves
    private Motion? _moving;
    private bool _isOpen;

    private RankingPopup(RankingEvent ranking)
    {
        (_ranking, _look) = (Rankings.Of(ranking), RankingLook.Of(ranking));
        Thing.Name = KindOf(ranking).Name;
        _height = Math.Min(MaxRows, ranking.GroupSize) * RankingPersonalRecord.Height;
        _ownRow = new(_look.Icon, isMe: true, Body);
        _list = new("List", Box.Top(612, _height, y: 198), _scroll);
        _time = new(_ranking.GetEventTimer(), Box.Top(150, 50, y: 138), () => DrawRanking(_ranking));
        _button = new(ButtonStyle.Green, "", Box.Bottom(360, 112, y: 34), OnClick);
        Body.Add(new Panel(new(670, _height + Frame, 0, -30),
            new Thing("Header", Box.Top(600, 96, y: 92), _header),
            _time.Thing,
            _list,
            new Thing("Fade", Box.Top(630, 44, y: 154 + _height), new Image("pass_fade") { TakesTouches = false }) { Active = ranking.GroupSize > MaxRows },
            new Thing("Mine", Box.Top(612, _height, y: 198)) { _ownRow },
            _button.Thing)
        {
            Board = new("title_ranking", _look.Title, GameText.OnBlue, y: (_height + Frame) / 2 + 6, scale: 1.1f),
            CloseAction = OnEscape,
        });
        Focus.FirstButton = _button.Button;
    }

    protected override bool HandleClickOutside => true;

    private bool HasPrize => _rank <= RewardTables.Ranking.Length;

    public static PopupKind<bool> KindOf(RankingEvent ranking) => Kinds[ranking];

    /// <summary>Opens the popup for the current state of a competition. Returns true if the player wants to play.</summary>
    public static async Task<bool> Open(RankingEvent ranking)
    {
        if (Rankings.Of(ranking).GetState() == RankingManager.State.NONE) return false; // has closed since the buttons were last updated
        if (Rankings.Of(ranking).GetState() == RankingManager.State.STARTED)
        {
            Rankings.Of(ranking).SetStart(true);
            if (!await RankingStartPopup.KindOf(ranking).Queue()) return false;
        }
        bool isLoaded;
        using (new ScreenMultiLock()) isLoaded = await Rankings.Of(ranking).Follow(); // locks the screen, because a second click would open the popup twice
        if (isLoaded) return await KindOf(ranking).Queue();
        Notices.NoConnection.Show().Forget();
        return false;
    }

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_ranking.GetState() == RankingManager.State.ENDED) Claim().Forget();
        else Close(false);
    }

    protected override void OnOpen()
    {
        _shownRank = _ranking.LastPlace > 0 ? _ranking.LastPlace : _ranking.Place;
        _ranking.Changed.AddListener(DrawRanking);
        DrawRanking(_ranking);
        ScrollToMe();
    }

    protected override void OnOpened()
    {
        _isOpen = true;
        if (_ranking.GetState() == RankingManager.State.ENDED && HasPrize) World.Sounds.Play("newbest_clear");
        AnimateOrder();
    }

    protected override void OnClosed()
    {
        _ranking.Changed.RemoveListener(DrawRanking);
    }

    // The player's row stays at the edge of the list when its place is out of view.
    protected override void OnUpdate() =>
        _ownRow.Depth = Math.Clamp((_shownRank - 1) * RankingPersonalRecord.Height - _scroll.Offset, 0, _height - RankingPersonalRecord.Height);

    private void DrawRanking(RankingManager ranking)
    {
        var members = ranking.Members;
        if (members.Count == 1 && _otherRows.Count > 0) // another saved game was loaded, and the members of its group aren't known yet
        {
            Close(false); // closes without redrawing the rows, because they may still be moving
            return;
        }
        (_members, _rank) = (members, ranking.Place);
        var isOver = ranking.GetState() == RankingManager.State.ENDED;
        _header.Text = isOver && HasPrize
            ? $"You won {Ordinal(_rank)} place!\nClaim your rewards now!"
            : $"You are {Ordinal(_rank)} out of {_members.Count}!{(isOver ? "\nGood luck next time!" : "")}";
        _button.Text = !isOver ? "Play" : HasPrize ? "Claim" : "OK";
        _time.Thing.Active = !isOver;

        while (_otherRows.Count < _members.Count - 1)
        {
            _otherRows.Add(new(_look.Icon, isMe: false, Body));
            _list.Add(_otherRows[^1]);
        }
        while (_otherRows.Count >= _members.Count) // removes the rows of players who have left the group
        {
            _otherRows[^1].Thing.DestroyNow();
            _otherRows.RemoveAt(_otherRows.Count - 1);
        }
        _list.ClipAtEdges();
        _scroll.Length = _members.Count * RankingPersonalRecord.Height;
        PlaceRows(Math.Min(_shownRank, _members.Count));
        if (_isOpen) AnimateOrder();
    }

    /// <summary>Moves the player's row to its new rank, and the other rows out of the way.</summary>
    private void AnimateOrder()
    {
        _ranking.LastPlace = _rank;
        if (_rank == _shownRank) return;
        _moving?.Stop();
        _moving = Thing.Run(_shownRank, _rank, MoveSeconds, Move);
    }

    private void Move(float rank)
    {
        if (MathF.Round(rank) != MathF.Round(_shownRank)) World.Sounds.Play("rankcount");
        PlaceRows(rank);
        ScrollToMe();
    }

    private void ScrollToMe() => _scroll.JumpTo((_shownRank - 0.5f) * RankingPersonalRecord.Height - _height / 2);

    private void PlaceRows(float rank)
    {
        _shownRank = rank;
        var roundedRank = (int)MathF.Round(rank);
        _ownRow.DrawRankingInfo(_members[_rank - 1], roundedRank);
        for (var i = 0; i < _otherRows.Count; i++)
        {
            _otherRows[i].DrawRankingInfo(_members[i < _rank - 1 ? i : i + 1], i < roundedRank - 1 ? i + 1 : i + 2);
            _otherRows[i].Depth = RankingPersonalRecord.Height * (i + Math.Clamp(i - rank + 2, 0, 1));
        }
    }

    private void OnClick()
    {
        if (_ranking.GetState() == RankingManager.State.JOINED) Close(true);
        else OnEscape();
    }

    private async Task Claim()
    {
        _ranking.Changed.RemoveListener(DrawRanking); // stops updating the list, because claiming the prize removes the other players from it
        _time.Thing.Active = false; // hides the time left, which may still be visible if the competition has just ended
        if (_ranking.Claim() is { Count: > 0 } rewards)
            await RewardPopup.Kind.Show(new(rewards, "Your prize!", IsLocked: true) { From = _ownRow.TakeBox() });
        Close(false);
    }

    private static string Ordinal(int rank) => (rank % 10, rank / 10 % 10) switch
    {
        (1, not 1) => $"{rank}st",
        (2, not 1) => $"{rank}nd",
        (3, not 1) => $"{rank}rd",
        _ => $"{rank}th",
    };
}
