using VelModule.Core;

namespace Custom;

/// <summary>Invites the player to a competition. Returns true if the player has joined.</summary>
public sealed class RankingStartPopup : BasePopupHandler
{
    private static readonly Dictionary<RankingEvent, PopupKind<bool>> Kinds =
        RankingEvent.All.ToDictionary(ranking => ranking, ranking => new PopupKind<bool>(ranking.Id + "StartPopup", () => new RankingStartPopup(ranking)));

    private readonly RankingManager _ranking;

    private RankingStartPopup(RankingEvent ranking)
    {
        _ranking = Rankings.Of(ranking);
        var look = RankingLook.Of(ranking);
        Thing.Name = KindOf(ranking).Name;
        var prizes = new Thing("Prizes", Box.Bottom(500, 120, y: 12), new Row(gap: 24));
        foreach (var metal in (string[])["silver", "gold", "bronze"]) prizes.Add(new Thing("Box", new Box(110, 110), new Image("box_" + metal)));
        var join = new TextButton(ButtonStyle.Green, "Join!", Box.Bottom(360, 116, y: 40), () => Join().Forget());
        Body.Add(new Panel(new(630, 800),
            new Thing("Field", Box.Top(552, 350, y: 100), new Image("event_field_purple"))
            {
                new Thing("Picture", new Box(270, 200, 0, 52), new Image(look.Picture) { Shape = ImageShape.Fitted }),
                prizes,
                new TimeTag(_ranking.GetEventTimer(), Box.TopRight(150, 50, 16, 16), () => Close(false)).Thing,
            },
            new Thing("Text", new Box(560, 100, 0, -146), new Label(look.Task, 36, GameText.OnCream)),
            join.Thing)
        {
            Board = new("title_ranking", look.Title, GameText.OnBlue, y: 406, scale: 1.1f),
            CloseAction = () => Close(false),
        });
        Focus.FirstButton = join.Button;
    }

    protected override bool HandleClickOutside => true;

    public static PopupKind<bool> KindOf(RankingEvent ranking) => Kinds[ranking];

    private async Task Join()
    {
        if (!HaveEverSeen(EnterNamePopup.Kind.Name)) await EnterNamePopup.Kind.Show();
        using var screenLock = new ScreenMultiLock();
        if (await _ranking.Join()) Close(true);
        else if (_ranking.GetState() == RankingManager.State.NONE) Close(false); // it is too late to join
        else Notices.NoConnection.Show().Forget();
    }
}
