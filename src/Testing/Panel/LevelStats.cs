using System.Globalization;
using Tarnwick;

namespace VelModule.Probeboard;

/// <summary>Shows testers, above the board, the expected and actual number of losses, the dynamic difficulty, and the frame rate.</summary>
internal sealed class LevelStats : Part
{
    private readonly Label _fails = new("", 16, GameText.OnBlue) { Align = Align.Left };
    private readonly Label _state = new("", 16, GameText.OnBlue) { Align = Align.Left };

    public LevelStats() : base("LevelStats", new Canvas { SortingLayer = "Front" })
    {
        Add(new Thing("Fails", Box.TopLeft(250, 20, x: 8, y: 6), _fails), new Thing("State", Box.TopLeft(250, 20, x: 8, y: 26), _state));
    }

    protected override void OnUpdate()
    {
        if (Clock.Frame % Clock.Rate != 0) return;
        var session = World.Scenes.Active.Root.FindBelow<CustomPlayGameView>()?.Controller as CustomPlayGameController;
        var level = session is null ? null : LevelJournal.Current.Level;
        _fails.Text = level is { } number ? FailCountForDisplayManager.GetText(number) : "";
        _state.Text = level is null
            ? ""
            : string.Create(CultureInfo.InvariantCulture, $"DD: {session!.CurrentDynamicDifficulty.Value:D}   {Profile.FPS:0.000}");
    }
}
