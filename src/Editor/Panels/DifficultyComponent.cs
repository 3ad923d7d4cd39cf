using System.Globalization;
using Coppermere.Player;
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the difficulty that players see, and for the difficulty that the designer expects.</summary>
public sealed class DifficultyComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Difficulty", "sign_difficulty", GlobalSettingIndex.DIFFICULTY,
        (files, setting) => new DifficultyComponent(files, ((DifficultyGlobalSetting)setting!).Parameter));

    private const float TutorialWidth = 96;

    private readonly DifficultyKeeper _forPlayers;

    private DifficultyComponent(LevelFileManager files, DifficultyParameter level) : base(Kind, files.Level)
    {
        _forPlayers = files.Difficulty;
        AddRow(
            Cells.LiveText(() => _forPlayers.HasTutorial ? "Has a lesson" : "No lesson", TutorialWidth, isStrong: () => _forPlayers.HasTutorial), Cells.Space,
            DifficultyCheckBox("Hard", Difficulty.HARD), Cells.Space, DifficultyCheckBox("Very hard", Difficulty.VERY_HARD));
        AddRow(
            Cells.Caption("Expected losses"), Cells.Space,
            Cells.Fraction(() => level.ExpectedFailCount, count => Write(() => level.ExpectedFailCount = count), format: "0.##"));
        AddRow(
            Cells.Caption("The goals ask for"),
            Cells.LiveText(
                () => !MissionScoreManager.HasAllGoals(Level) ? "an unknown share of the moves"
                    : string.Create(CultureInfo.InvariantCulture, $"about {MissionScoreManager.GetMissionScore(Level):0%} of the moves"),
                isStrong: () => true));
    }

    private PanelCell DifficultyCheckBox(string label, Difficulty difficulty) =>
        Cells.CheckBox(label, () => _forPlayers.Value == difficulty, isOn => Select(isOn ? difficulty : Difficulty.NORMAL));

    private void Select(Difficulty difficulty)
    {
        if (_forPlayers.Fault is { } fault)
        {
            LevelFileQuestions.ShowMessage("The table of difficulties can't be read", fault);
            Refresh();
        }
        else
        {
            Write(() => _forPlayers.Value = difficulty);
        }
    }
}
