namespace Custom;

/// <summary>A level of the pass: a star with a free prize on one side and a golden prize on the other.</summary>
internal sealed class PassRow : Part
{
    public const float Width = 640;
    public const float Height = 180;

    private static readonly Vector2 Tray = new(256, 156);

    private readonly int _index;
    private readonly Image _plate = new() { TakesTouches = false };
    private readonly Image _star = new() { TakesTouches = false };

    /// <param name="index">Level of the pass, from 0.</param>
    /// <param name="claim">Called when the player clicks a prize that is ready.</param>
    public PassRow(int index, Action<PremiumPassButton> claim) : base("Row", Box.Top(Width, Height, y: index * Height))
    {
        _index = index;
        Buttons = [Button(PremiumPassManager.Free, -183), Button(PremiumPassManager.Premium, 183)];
        Add(_plate);
        Add(new Thing("Star", new Box(104, 111), _star) { new Thing("Number", Box.Fill(), new Label($"{index + 1}", 44, GameText.OnBoard)) });
        foreach (var button in Buttons) Add(button.Thing);

        PremiumPassButton Button(PassTrack track, float x) => new(track, index, new(Tray.X, Tray.Y, x, 2), claim);
    }

    public IReadOnlyList<PremiumPassButton> Buttons { get; }

    /// <summary>The player can claim a prize of this row.</summary>
    public bool HasPrize => Buttons.Any(button => button.CanClaim);

    public void Redraw()
    {
        var isReached = _index < PremiumPassManager.CurrentPassLevel;
        _plate.Picture = World.Current.Pictures[isReached ? "pass_row" : "pass_row_locked"];
        _star.Picture = World.Current.Pictures[isReached ? "pass_badge" : "pass_badge_locked"];
        foreach (var button in Buttons) button.UpdateButtonState();
    }
}
