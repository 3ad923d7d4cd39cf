using Coppermere.Account;

namespace Custom;

/// <summary>Shows a gift from the game's makers. Returns true if the player accepts it.</summary>
public sealed class PresentPopup : BasePopupHandler<Present>
{
    public static readonly PopupKind<Present, bool> Kind = new(nameof(PresentPopup), () => new PresentPopup());

    private const int Columns = 4;
    private const float RewardSize = 100;
    private const float Gap = 34;
    private const float LineHeight = 46;
    private const float MaxTextHeight = 350; // keeps the button inside the window
    private const float RowGap = 20;
    private const float Top = 88; // space for the ribbon of the panel
    private const float Foot = 156; // space for the button at the bottom of the panel

    protected override bool HandleClickOutside => true;

    protected override void OnOpen(Present present)
    {
        var rewards = MakersMail.Sum(present.Rewards).Take(2 * Columns).ToArray();
        var label = new Label(rewards.Length > 0 ? present.Text : $"{present.Text}\n{present.Names}".Trim(), 36, GameText.OnCream);
        var text = new Thing("Text", new Box(540, LineHeight), label);
        text.Active = label.Text.Length > 0;
        text.Box!.Size = new(540, Math.Max(LineHeight, label.FitInto(MaxTextHeight)));
        var lines = (rewards.Length + Columns - 1) / Columns;
        var gifts = new Thing("Gifts", new Box(540, lines * (RewardSize + Gap)), new Grid(Math.Clamp(rewards.Length, 1, Columns), Gap)) { Active = lines > 0 };
        foreach (var reward in rewards) gifts.Add(new RewardDrawer(reward, new(RewardSize, RewardSize)));
        var take = new TextButton(ButtonStyle.Green, present.AcceptText, Box.Bottom(330, 104, y: 40), () => Close(true));
        var field = new Thing("Field", new Box(550, 280), new Image("panel_inner"))
        {
            new Thing("Rays", new Box(270, 270), new Image("shine_small"), new ShineRotate(12)),
            new Thing("Baker", new Box(245, 270), new Image("mascot_gift")),
        };
        var rows = new Thing("Rows", Box.Fill(0, Foot, 0, Top), new Column(RowGap) { Align = Align.Top }) { field, text, gifts };
        Body.Add(new Panel(new(630, Top + rows.Where(row => row.Active).Sum(row => row.Box!.Size.Y + RowGap) + Foot), rows, take.Thing)
        {
            Title = present.Title,
            CloseAction = () => Close(false),
        });
        Focus.FirstButton = take.Button;
    }
}
