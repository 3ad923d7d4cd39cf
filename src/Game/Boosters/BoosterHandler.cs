using System.Globalization;

namespace Custom;

/// <summary>Button of a booster, with the number that the player owns. A locked booster shows a lock and the level that unlocks it.</summary>
public abstract class BoosterHandler : Part
{
    private readonly Image _slot = new();
    private readonly Thing _icon;
    private readonly Thing _lock;
    private readonly Image _badge = new() { TakesTouches = false };
    private readonly Label _count = new("", 36, GameText.OnRed) { Shrinks = true };
    private string? _slotPicture;

    protected BoosterHandler(BoosterInfo info, Box place) : base(info.Name, place)
    {
        Info = info;
        _icon = new("Icon", new Box(96, 96, 0, 5), new Image(ItemPictures.Of(info.InventoryItemId)) { TakesTouches = false });
        _lock = new("Lock", new Box(76, 76, 0, 20), new Image("lock") { TakesTouches = false })
        {
            new Thing("Level", Box.Bottom(120, 28, y: -27), new Label($"Level {info.MinLevelIndex}", 24, GameText.OnCream)),
        };
        Add(_slot, new CustomButton(OnClick));
        Add(_icon, _lock, new("Badge", new Box(52, 54, 44, -46), _badge) { new Thing("Count", Box.Fill(0, 4, 0, 0), _count) });
    }

    public BoosterInfo Info { get; }

    /// <summary>Using the booster is free in this level.</summary>
    public bool IsFree { get; protected set; }

    /// <summary>The player owns none of these boosters, and can buy some.</summary>
    public bool IsEmpty => !IsLocked && !CostsNothing && Info.Count == 0;

    protected bool IsLocked { get; private set; }

    private bool CostsNothing => IsFree || Info.IsInfinite;

    /// <param name="level">Number of the level in which the booster would be used.</param>
    public virtual void InitBooster(int level) => IsLocked = !Info.IsUnlocked(level);

    protected override void OnEnabled() => Wallet.ItemGainedCallback += OnGained;

    protected override void OnDisabled() => Wallet.ItemGainedCallback -= OnGained;

    /// <param name="slot">Name of the background picture.</param>
    protected void Show(string slot)
    {
        _slotPicture = slot;
        _slot.Picture = World.Current.Pictures[slot];
        _icon.Active = _badge.Thing.Active = !IsLocked;
        _lock.Active = IsLocked;
        _count.Text = CostsNothing ? "Free" : IsEmpty ? "" : Info.Count.ToString(CultureInfo.CurrentCulture);
        var width = CostsNothing ? 92 : 52;
        // A wider badge grows to the left: the next button would cover its right end.
        _badge.Thing.Box!.Size = new(width, 54);
        _badge.Thing.Box.Offset = new(70 - width / 2, -46);
        _badge.Picture = World.Current.Pictures[IsEmpty ? "plus" : "badge_red"];
    }

    /// <summary>Called when an unlocked booster is clicked.</summary>
    protected abstract void OnClickBooster();

    // Updates the count when a popup gives the player boosters. Boosters won in a level are counted later, when they are shown.
    private void OnGained(InventoryItem item, int count)
    {
        if (item.Id == Info.InventoryItemId && _slotPicture is not null && PopupManager.CurrentPopup is not null) Show(_slotPicture);
    }

    private void OnClick()
    {
        if (IsLocked) ToggleHint();
        else OnClickBooster();
    }

    // The text bubbles are wider than the buttons, so only one is shown at a time.
    private void ToggleHint()
    {
        var isShown = TextBubble.IsShowing(Thing);
        foreach (var button in Thing.Parent!.Children) TextBubble.AbandonImmediate(button);
        if (!isShown) TextBubble.Show($"Win your way\nto level {Info.MinLevelIndex}!", new(0, 130), Thing, width: 250, seconds: 2);
    }
}
