using HeartSystem;

namespace Custom;

/// <summary>Lives that were given to the player. He takes them one by one, when there is room for them.</summary>
public sealed class MailBoxPopup : BasePopupHandler
{
    public static readonly PopupKind<object?, object> Kind = new(nameof(MailBoxPopup), () => new MailBoxPopup());

    private const int MostRows = 5; // the others move up

    private readonly Thing _items = new("Mail", Box.Fill(12), new Column(gap: 8) { Align = Align.Top });
    private readonly Thing _empty = new("Empty", Box.Fill(), new Label("No mail today.", 38, GameText.OnCream));
    private readonly Label _more = new("", 30, GameText.OnCream);

    private MailBoxPopup()
    {
        Body.Add(new Thing("Bird", new Box(210, 233, 0, 472), new Image("companion_bird")));
        Body.Add(new Panel(new(630, 850, 0, -30),
            new Thing("Field", Box.Top(570, 672, y: 84), new Image("panel_inner")) { _items, _empty },
            new Thing("More", Box.Bottom(500, 40, y: 40), _more))
        {
            Title = "Mail",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        UpdateContent();
    }

    private void UpdateContent()
    {
        var count = MailBox.SavedHeartCount;
        while (_items.Children.Count < Math.Min(count, MostRows)) _items.Add(new MailItem(OnClickGet));
        _empty.Active = count == 0;
        _more.Text = count > MostRows ? $"{count - MostRows:N0} more" : "";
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
