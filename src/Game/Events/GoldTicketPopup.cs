namespace Custom;

/// <summary>Shows the golden tickets of the week, with empty places for those still missing.</summary>
public sealed class GoldTicketPopup : CollectEventPopup
{
    public static readonly PopupKind<bool> Kind = new(nameof(GoldTicketPopup), () => new GoldTicketPopup());

    private readonly Thing[] _tickets =
    [
        .. Enumerable.Range(0, GoldTicketManager.Instance.GoalCount)
            .Select(_ => new Thing("Ticket", Box.Fill(), new Image("item_gold_ticket") { TakesTouches = false })),
    ];

    private GoldTicketPopup() : base(GoldTicketManager.Instance)
    {
        var places = new Thing("Places", new Box(540, 110), new Row(gap: 8));
        foreach (var ticket in _tickets) places.Add(new Thing("Place", new Box(96, 96), new Image("gold_ticket_place") { TakesTouches = false }) { ticket });
        Scene.Add(new Thing("Field", Box.Fill(), new Image("panel_inner")));
        Scene.Add(places);
    }

    protected override string Describe()
    {
        for (var i = 0; i < _tickets.Length; i++) _tickets[i].Active = i < GoldTicketManager.Instance.CurrentProgress;
        return "Win a hard level for the first\ntime, and find a ticket!";
    }
}
