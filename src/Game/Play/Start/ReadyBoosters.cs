namespace Custom;

/// <summary>Buttons for the boosters that a level can start with. They are paid for when the level begins.</summary>
public sealed class ReadyBoosters : Part, IBoosterButtons
{
    /// <summary>In the order of their buttons.</summary>
    public static readonly IReadOnlyList<BoosterType> Types = [BoosterType.LINE, BoosterType.BOMB, BoosterType.RAINBOW];

    private readonly ReadyBoosterHandler[] _buttons = [.. Types.Select(type => new ReadyBoosterHandler(type))];

    public ReadyBoosters(Box place) : base("Boosters", place, new Image("panel_inner"))
    {
        var row = new Thing("Row", Box.Fill(0, 36, 0, 54), new Row(gap: 44));
        foreach (var button in _buttons) row.Add(button);
        Add(new Thing("Title", Box.Top(500, 44, y: 8), new Label("Start with", 34, GameText.OnCream)), row);
    }

    public event Action? Changed
    {
        add
        {
            foreach (var button in _buttons) button.Changed += value;
        }
        remove
        {
            foreach (var button in _buttons) button.Changed -= value;
        }
    }

    public IReadOnlyList<BoosterInfo> Selected => [.. _buttons.Where(button => button.IsSelected).Select(button => button.Info)];

    public Thing? GetButton(BoosterType type) => Array.Find(_buttons, button => button.Info.Type == type)?.Thing;

    /// <summary>Selects a booster that was chosen in another popup. The player must own it.</summary>
    public void Select(BoosterType type) => _buttons.First(button => button.Info.Type == type).Select();

    public void UpdateBoosters(int level)
    {
        foreach (var button in _buttons) button.InitBooster(level);
    }
}
