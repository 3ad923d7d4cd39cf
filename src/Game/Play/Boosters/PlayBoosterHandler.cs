using System.Globalization;

namespace Custom;

/// <summary>The button of a booster, with the player's stock.</summary>
public sealed class PlayBoosterHandler : Part
{
    private readonly Image _slot = new();
    private readonly Image _badgeImage = new() { TakesTouches = false };
    private readonly Label _count = new("", 36, GameText.OnRed);
    private readonly Box _badge = new(52, 54, 44, -46);
    private string _panel = "";

    public PlayBoosterHandler(PlayBoosterInfo info, float x, Action clicked) : base(info.Name, new Box(128, 139, x))
    {
        Info = info;
        Add(_slot, new CustomButton(clicked));
        Add(
            new Thing("Icon", new Box(96, 96, 0, 5), new Image(info.Picture) { TakesTouches = false }),
            new Thing("Badge", _badge, _badgeImage) { new Thing("Count", Box.Fill(0, 4, 0, 0), _count) });
    }

    public PlayBoosterInfo Info { get; }

    /// <summary>A use costs nothing in this level.</summary>
    public bool IsFree { get; private set; }

    /// <summary>The player has none left, and can buy some.</summary>
    public bool IsEmpty => !IsFree && !Info.IsInfinite && Info.Count == 0;

    public void InitBooster(int level, Theme theme)
    {
        Thing.Active = Info.IsUnlocked(level);
        IsFree = Info.IsFree(level);
        _panel = theme.Panel;
    }

    public void UpdateBooster(bool isSelected)
    {
        var costsNothing = IsFree || Info.IsInfinite;
        _count.Text = costsNothing ? "Free" : IsEmpty ? "" : Info.Count.ToString(CultureInfo.CurrentCulture);
        _badge.Size = new(costsNothing ? 92 : 52, 54);
        _badgeImage.Picture = World.Pictures[IsEmpty ? "plus" : "badge_red"];
        _slot.Picture = World.Pictures[isSelected ? "slot_on" : _panel];
    }
}
