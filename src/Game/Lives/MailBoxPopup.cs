using HeartSystem;

namespace Custom;

/// <summary>Lives that the player has received as gifts. They can be taken one by one while there is room for them.</summary>
public sealed class MailBoxPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(MailBoxPopup), () => new MailBoxPopup());

    private const int MaxRows = 30; // number of gifts shown at once; further gifts follow when rows become free
    private const float Margin = 12;
    private const float BarWidth = 32; // width of the scroll bar, including its margin

    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _items;
    private readonly Thing _empty = new("Empty", Box.Fill())
    {
        new Thing("Mascot", new Box(300, 330, 0, 50), new Image("mascot_sleep") { Shape = ImageShape.Fitted }),
        new Thing("Text", new Box(540, 50, 0, -170), new Label("No mail today.", 38, GameText.OnCream)),
    };

    private MailBoxPopup()
    {
        _items = new("Mail", Box.Fill(Margin, 10, Margin + BarWidth, 10), _scroll, new Column(gap: 8) { Align = Align.Top });
        Body.Add(new Thing("Bird", new Box(210, 233, 0, 472), new Image("companion_bird")));
        Body.Add(new Panel(new(630, 850, 0, -30),
            new Thing("Field", Box.Top(582, 700, y: 84), new Image("panel_inner")) { _items, _empty, new ScrollBar(_scroll, Box.Right(24, 672, x: 12)).Thing })
        {
            Title = "Mail",
            CloseAction = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        UpdateContent();
    }

    // Centers the list while it has no scroll bar.
    protected override void OnUpdate() => _items.Box!.Offset = new(_scroll.End > 0 ? -BarWidth / 2 : 0, 0);

    private void UpdateContent()
    {
        var count = MailBox.SavedHeartCount;
        while (_items.Children.Count < Math.Min(count, MaxRows)) _items.Add(new MailItem(OnClickGet));
        _items.ClipAtEdges();
        _empty.Active = count == 0;
    }

    private void OnClickGet(MailItem item)
    {
        if (MailBox.UseSavedHeart())
        {
            item.Thing.DestroyNow();
            UpdateContent();
        }
        else
        {
            MessageBoxAnim.Show("Your lives are full");
        }
    }
}
