using HeartSystem;

namespace Custom;

/// <summary>Lives that were given to the player. He takes them one by one, when there is room for them.</summary>
public sealed class MailBoxPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(MailBoxPopup), () => new MailBoxPopup());

    private const int MostRows = 30; // the others move up
    private const float Rim = 12; // beside the list
    private const float BarWidth = 32; // with its own rim

    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _items;
    private readonly Thing _empty = new("Empty", Box.Fill())
    {
        new Thing("Sleeper", new Box(300, 330, 0, 50), new Image("mascot_sleep") { Shape = ImageShape.Whole }),
        new Thing("Text", new Box(540, 50, 0, -170), new Label("No mail today.", 38, GameText.OnCream)),
    };

    private MailBoxPopup()
    {
        _items = new("Mail", Box.Fill(Rim, 10, Rim + BarWidth, 10), _scroll, new Column(gap: 8) { Align = Align.Top });
        Body.Add(new Thing("Bird", new Box(210, 233, 0, 472), new Image("companion_bird")));
        Body.Add(new Panel(new(630, 850, 0, -30),
            new Thing("Field", Box.Top(582, 700, y: 84), new Image("panel_inner")) { _items, _empty, new ScrollBar(_scroll, Box.Right(24, 672, x: 12)).Thing })
        {
            Title = "Mail",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        UpdateContent();
    }

    // The list stands in the middle while it needs no bar.
    protected override void OnUpdate() => _items.Box!.Offset = new(_scroll.End > 0 ? -BarWidth / 2 : 0, 0);

    private void UpdateContent()
    {
        var count = MailBox.SavedHeartCount;
        while (_items.Children.Count < Math.Min(count, MostRows)) _items.Add(new MailItem(OnClickGet));
        _items.CutAtEdges();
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
