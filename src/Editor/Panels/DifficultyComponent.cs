using System.Globalization;
using Coppermere.Player;
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the difficulty that players see, and for the difficulty that the designer expects.</summary>
public sealed class DifficultyComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Difficulty", "sign_difficulty", GlobalSettingIndex.DIFFICULTY,
        (desk, setting) => new DifficultyComponent(desk, ((DifficultyGlobalSetting)setting!).Parameter));

    private const float LessonWidth = 96;

    private readonly DifficultyKeeper _forPlayers;

    private DifficultyComponent(LevelFileManager desk, DifficultyParameter level) : base(Kind, desk.Level)
    {
        _forPlayers = desk.Difficulty;
        AddRow(
            Cells.LiveText(() => _forPlayers.HasTutorial ? "Has a lesson" : "No lesson", LessonWidth, isStrong: () => _forPlayers.HasTutorial), Cells.Space,
            Tick("Hard", Difficulty.HARD), Cells.Space, Tick("Very hard", Difficulty.VERY_HARD));
        AddRow(
            Cells.Caption("Lost games to expect"), Cells.Space,
            Cells.Fraction(() => level.ExpectedFailCount, count => Write(() => level.ExpectedFailCount = count), format: "0.##"));
        AddRow(
            Cells.Caption("The goals ask for"),
            Cells.LiveText(
                () => !MissionScoreManager.KnowsAll(Level) ? "moves that nobody has counted yet"
                    : string.Create(CultureInfo.InvariantCulture, $"about {MissionScoreManager.GetMissionScore(Level):0%} of the moves"),
                isStrong: () => true));
    }

    private PanelCell Tick(string words, Difficulty difficulty) =>
        Cells.Tick(words, () => _forPlayers.Value == difficulty, isOn => Choose(isOn ? difficulty : Difficulty.NORMAL));

    private void Choose(Difficulty difficulty)
    {
        if (_forPlayers.Fault is { } fault)
        {
            LevelFileQuestions.ShowMessage("Nobody can read which levels are hard", fault);
            Refresh();
        }
        else
        {
            Write(() => _forPlayers.Value = difficulty);
        }
    }
}
