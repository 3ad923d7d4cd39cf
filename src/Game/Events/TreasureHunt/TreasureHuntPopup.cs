namespace Custom;

/// <summary>Shows at which level the chest or the key of a treasure hunt is, and how much time is left.</summary>
public sealed class TreasureHuntPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(TreasureHuntPopup), () => new TreasureHuntPopup());

    private readonly Image _key = new("treasure_key");
    private readonly Label _text = new("", 36, GameText.OnCream);
    private readonly TimeTag _time;
    private readonly Panel _panel;

    private TreasureHuntPopup()
    {
        _time = new(TreasureHuntManager.TimerKey, Box.TopRight(150, 50, 16, 16), Redraw);
        var ok = new TextButton(ButtonStyle.Green, "OK", Box.Bottom(360, 116, y: 40), () => Close());
        _panel = new(new(630, 760),
            new Thing("Field", Box.Top(552, 340, y: 72), new Image("event_field_yellow"))
            {
                new Thing("Map", new Box(372, 273, 0, -8), new Image("treasure_map")),
                new Thing("Chest", new Box(168, 168, 92, -52), new Image("treasure_chest_small")),
                new Thing("Key", new Box(140, 140, -104, 26), _key),
                _time.Thing,
            },
            new Thing("Text", new Box(560, 100, 0, -112), _text),
            ok.Thing)
        {
            CloseAction = () => Close(),
        };
        Body.Add(_panel);
        Focus.FirstButton = ok.Button;
    }

    /// <summary>There will be another key. False if its level might be beyond the last one.</summary>
    internal static bool HasNextKey => TreasureHuntManager.LastPossibleKeyLevel <= ThemeInfo.Current.MaxLevel;

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        _panel.Show(TitleOf("Treasure Hunt"));
        Redraw();
    }

    private void Redraw()
    {
        var state = TreasureHuntManager.State;
        TreasureHuntManager.IsKeyExpired = false; // this popup has told the player that the key is gone, so the map doesn't need to
        _key.Thing.Active = state != TreasureHuntState.REQUIRE_CHEST;
        _key.Tint = state == TreasureHuntState.REQUIRE_CHEST_KEY ? Color.White : Color.Black.WithAlpha(0.3f);
        _time.Thing.Active = state == TreasureHuntState.REQUIRE_CHEST_KEY;
        _text.Text = state switch
        {
            TreasureHuntState.REQUIRE_CHEST => $"You have earned a treasure!\nThe chest is at level {TreasureHuntManager.ChestLevel}.",
            TreasureHuntState.REQUIRE_CHEST_KEY => $"The key is at level {TreasureHuntManager.ChestKeyLevel}.\nCan you get there in time?",
            TreasureHuntState.FAILED_CHEST_KEY when !HasNextKey => "Oh, the key is gone!\nIt was the last one on the road.",
            TreasureHuntState.FAILED_CHEST_KEY => $"Oh, the key is gone!\nAnother one comes after level {TreasureHuntManager.ChestLevel}.",
            _ => "Win a level that was tricky\nfor you, and find a treasure!",
        };
    }
}
