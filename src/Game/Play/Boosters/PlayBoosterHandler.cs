using System.Globalization;

namespace Custom;

/// <summary>The button of a booster, with the player's stock.</summary>
public sealed class PlayBoosterHandler : Part
{
    private readonly Image _slot = new();
    private readonly CustomButton _button;
    private readonly Label _count = new("", 36, GameText.OnRed);
    private readonly Box _badge = new(52, 54, 44, -46);
    private string _panel = "";

    public PlayBoosterHandler(PlayBoosterInfo info, float x, Action clicked) : base(info.Name, new Box(128, 139, x))
    {
        (Info, _button) = (info, new(clicked));
        Add(_slot, _button);
        Add(
            new Thing("Icon", new Box(96, 96, 0, 5), new Image(info.Picture) { TakesTouches = false }),
            new Thing("Badge", _badge, new Image("badge_red") { TakesTouches = false }) { new Thing("Count", Box.Fill(0, 4, 0, 0), _count) });
    }

    public PlayBoosterInfo Info { get; }

    /// <summary>A use costs nothing in this level.</summary>
    public bool IsFree { get; private set; }

    public void InitBooster(int level, Theme theme)
    {
        Thing.Active = Info.IsUnlocked(level);
        IsFree = Info.IsFree(level);
        _panel = theme.Panel;
    }

    public void UpdateBooster(bool isSelected)
    {
        var count = Wallet.GetItemCount(Info.InventoryItemId);
        _count.Text = IsFree ? "Free" : count.ToString(CultureInfo.CurrentCulture);
        _badge.Size = new(IsFree ? 92 : 52, 54);
        _button.IsUsable = IsFree || count > 0;
        _slot.Picture = World.Pictures[isSelected ? "slot_on" : _panel];
    }
}
