namespace Custom;

/// <summary>The tools below the board. At most one is selected.</summary>
public sealed class BoosterHolder : Trait
{
    private const float Gap = 138;

    private readonly List<PlayBoosterHandler> _buttons = [];

    /// <summary>Another booster was selected, or none.</summary>
    public event Action? Changed;

    public PlayBoosterInfo? Selected { get; private set; }

    /// <summary>Whether the player may choose now.</summary>
    public Func<bool> IsOpen { get; set; } = () => false;

    public static BoosterHolder Make()
    {
        var holder = new BoosterHolder();
        var thing = new Thing("Boosters", new Box(0, 0, -270, -507), holder);
        foreach (var booster in PlayBoosterInfo.All)
        {
            var button = PlayBoosterHandler.Make(booster, x: Gap * holder._buttons.Count, () => holder.Click(booster));
            holder._buttons.Add(button);
            thing.Add(button.Thing);
        }

        return holder;
    }

    public void UpdateBoosters(int level, Theme theme)
    {
        foreach (var button in _buttons) button.InitBooster(level, theme);
        Select(null);
    }

    public void Select(PlayBoosterInfo? booster)
    {
        Selected = booster;
        foreach (var button in _buttons) button.UpdateBooster(isSelected: button.Info == booster);
        Changed?.Invoke();
    }

    /// <summary>Pays for one use.</summary>
    public void Spend(PlayBoosterInfo booster)
    {
        if (_buttons.Find(button => button.Info == booster) is { IsFree: false }) Wallet.Use(booster.InventoryItemId, 1);
        Select(null);
    }

    private void Click(PlayBoosterInfo booster)
    {
        if (!IsOpen()) return;
        World.Sounds.Play("button_click");
        Select(Selected == booster ? null : booster);
    }
}
