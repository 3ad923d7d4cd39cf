namespace Custom;

/// <summary>The boosters beside the board. At most one is selected.</summary>
public sealed class BoosterHolder : Part, IBoosterButtons
{
    private readonly List<PlayBoosterHandler> _buttons = [];

    public BoosterHolder() : base("Boosters", new Box(0, 0))
    {
        foreach (var booster in PlayBoosterInfo.All) _buttons.Add(new(booster, () => Click(booster).Forget()));
        foreach (var button in _buttons) Add(button.Thing);
    }

    public event Action? Changed;

    public PlayBoosterInfo? Selected { get; private set; }

    /// <summary>The player has used a booster in this level.</summary>
    public bool HasUsedBoosters { get; private set; }

    /// <summary>Returns whether the player can select a booster now.</summary>
    public Func<bool> IsOpen { get; set; } = () => false;

    public Thing? GetButton(BoosterType type) => _buttons.Find(button => button.Info.Type == type)?.Thing;

    /// <param name="next">Distance from one booster to the next.</param>
    public void Arrange(Vector2 next)
    {
        for (var i = 0; i < _buttons.Count; i++) _buttons[i].Thing.Position = i * next;
    }

    public void UpdateBoosters(int level)
    {
        HasUsedBoosters = false;
        foreach (var button in _buttons) button.InitBooster(level);
        Select(null);
    }

    public void Select(PlayBoosterInfo? booster)
    {
        Selected = booster;
        foreach (var button in _buttons) button.UpdateBooster(isSelected: button.Info == booster);
        Changed?.Invoke();
    }

    /// <summary>Deselects the booster. If none is selected, the buttons stay as they are, so that they don't reveal boosters that were just won.</summary>
    public void Deselect()
    {
        if (Selected is not null) Select(null);
    }

    /// <summary>Takes one booster of this kind from the player, unless it is free.</summary>
    public void Spend(PlayBoosterInfo booster)
    {
        HasUsedBoosters = true;
        if (!FindHandler(booster).IsFree) booster.Spend("play");
        Select(null);
    }

    private PlayBoosterHandler FindHandler(PlayBoosterInfo booster) => _buttons.First(button => button.Info == booster);

    private async Task Click(PlayBoosterInfo booster)
    {
        if (!IsOpen()) return;
        if (FindHandler(booster).IsEmpty && !await BoosterPurchasePopup.Kind.Show(new(booster))) return;
        Select(Selected == booster ? null : booster);
    }
}
