using VelModule.Core;

namespace Custom;

/// <summary>How the players of a group stand, and at the end what the player has won. Answers whether he wants to play.</summary>
public sealed class RankingPopup : BasePopupHandler
{
    private const float Frame = 372; // of the panel, above and below the list together
    private const int MostRows = 7; // that are seen at once
    private const float MoveSeconds = 1;

    private static readonly Dictionary<RankingEvent, PopupKind<bool>> Kinds =
        RankingEvent.All.ToDictionary(ranking => ranking, ranking => new PopupKind<bool>(ranking.Id + "Popup", () => new RankingPopup(ranking)));

    private readonly RankingManager _ranking;
    private readonly RankingLook _look;
    private readonly float _height; // of the list
    private readonly Label _header = new("", 36, GameText.OnCream) { Align = Align.Top };
    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _list;
    private readonly RankingPersonalRecord _mine;
    private readonly List<RankingPersonalRecord> _others = [];
    private readonly TimeTag _time;
    private readonly TextButton _button;
    private IReadOnlyList<RankingInfo> _members = [];
    private int _order; // the player's place among them
    private float _place; // of the player's row, which may be on its way
    private Motion? _moving;
    private bool _isOpen;

    private RankingPopup(RankingEvent ranking)
    {
        (_ranking, _look) = (Rankings.Of(ranking), RankingLook.Of(ranking));
        Thing.Name = KindOf(ranking).Name;
        _height = Math.Min(MostRows, ranking.GroupSize) * RankingPersonalRecord.Height;
        _mine = new(_look.Sign, isMe: true, Body);
        _list = new("List", Box.Top(612, _height, y: 198), _scroll);
        _time = new(_ranking.GetEventTimer(), Box.Top(150, 50, y: 138), () => DrawRanking(_ranking));
        _button = new(ButtonStyle.Green, "", Box.Bottom(360, 112, y: 34), OnClick);
        Body.Add(new Panel(new(670, _height + Frame, 0, -30),
            new Thing("Header", Box.Top(600, 96, y: 92), _header),
            _time.Thing,
            _list,
            new Thing("Fade", Box.Top(630, 44, y: 154 + _height), new Image("pass_fade") { TakesTouches = false }) { Active = ranking.GroupSize > MostRows },
            new Thing("Mine", Box.Top(612, _height, y: 198)) { _mine },
            _button.Thing)
        {
            Board = new("title_ranking", _look.Title, GameText.OnBlue, y: (_height + Frame) / 2 + 6, scale: 1.1f),
            Closes = OnEscape,
        });
        Focus.Entrance = _button.Button;
    }

    protected override bool HandleClickOutside => true;

    private bool HasPrize => _order <= RewardTables.Ranking.Length;

    public static PopupKind<bool> KindOf(RankingEvent ranking) => Kinds[ranking];

    /// <summary>Opens what there is to see of a competition. Answers whether the player wants to play.</summary>
    public static async Task<bool> Open(RankingEvent ranking)
    {
        if (Rankings.Of(ranking).GetState() == RankingManager.State.STARTED)
        {
            Rankings.Of(ranking).SetStart(true);
            if (!await RankingStartPopup.KindOf(ranking).Queue()) return false;
        }
        bool isReached;
        using (new ScreenMultiLock()) isReached = await Rankings.Of(ranking).Follow(); // a second click would open it once more
        if (isReached) return await KindOf(ranking).Queue();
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
        _place = _ranking.LastPlace > 0 ? _ranking.LastPlace : _ranking.Place;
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

    // His row stays at the edge of the list when it lies beyond.
    protected override void OnUpdate() =>
        _mine.Depth = Math.Clamp((_place - 1) * RankingPersonalRecord.Height - _scroll.Offset, 0, _height - RankingPersonalRecord.Height);

    private void DrawRanking(RankingManager ranking)
    {
        var members = ranking.Members;
        if (members.Count == 1 && _others.Count > 0) // another game has come from the account, and nobody has told its group yet
        {
            Close(false); // with the old ones: their rows may still be moving
            return;
        }
        (_members, _order) = (members, ranking.Place);
        var isOver = ranking.GetState() == RankingManager.State.ENDED;
        _header.Text = isOver && HasPrize
            ? $"You won {Ordinal(_order)} place!\nClaim your rewards now!"
            : $"You are {Ordinal(_order)} out of {_members.Count}!{(isOver ? "\nGood luck next time!" : "")}";
        _button.Text = !isOver ? "Play" : HasPrize ? "Claim" : "OK";
        _time.Thing.Active = !isOver;

        while (_others.Count < _members.Count - 1)
        {
            _others.Add(new(_look.Sign, isMe: false, Body));
            _list.Add(_others[^1]);
        }
        while (_others.Count >= _members.Count) // somebody has left
        {
            _others[^1].Thing.DestroyNow();
            _others.RemoveAt(_others.Count - 1);
        }
        _list.CutAtEdges();
        _scroll.Length = _members.Count * RankingPersonalRecord.Height;
        Lay(Math.Min(_place, _members.Count));
        if (_isOpen) AnimateOrder();
    }

    /// <summary>The player's row goes to its new place, and the others make way.</summary>
    private void AnimateOrder()
    {
        _ranking.LastPlace = _order;
        if (_order == _place) return;
        _moving?.Stop();
        _moving = Thing.Run(_place, _order, MoveSeconds, Move);
    }

    private void Move(float place)
    {
        if (MathF.Round(place) != MathF.Round(_place)) World.Sounds.Play("rankcount");
        Lay(place);
        ScrollToMe();
    }

    private void ScrollToMe() => _scroll.Stop((_place - 0.5f) * RankingPersonalRecord.Height - _height / 2);

    private void Lay(float place)
    {
        _place = place;
        var order = (int)MathF.Round(place); // that he has just now
        _mine.DrawRankingInfo(_members[_order - 1], order);
        for (var i = 0; i < _others.Count; i++)
        {
            _others[i].DrawRankingInfo(_members[i < _order - 1 ? i : i + 1], i < order - 1 ? i + 1 : i + 2);
            _others[i].Depth = RankingPersonalRecord.Height * (i + Math.Clamp(i - place + 2, 0, 1));
        }
    }

    private void OnClick()
    {
        if (_ranking.GetState() == RankingManager.State.JOINED) Close(true);
        else OnEscape();
    }

    private async Task Claim()
    {
        _ranking.Changed.RemoveListener(DrawRanking); // with the prize the others are gone
        _time.Thing.Active = false; // who closes it right at the end is quicker than the time
        if (_ranking.Claim() is { Count: > 0 } rewards) await RewardPopup.Kind.Show(new(rewards, "Your prize!", IsLocked: true) { From = _mine.TakeBox() });
        Close(false);
    }

    private static string Ordinal(int place) => (place % 10, place / 10 % 10) switch
    {
        (1, not 1) => $"{place}st",
        (2, not 1) => $"{place}nd",
        (3, not 1) => $"{place}rd",
        _ => $"{place}th",
    };
}
