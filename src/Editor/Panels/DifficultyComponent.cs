using System.Globalization;
using Custom;

namespace Dovudaz.View;

/// <summary>How hard the level is meant to be, and how it dresses.</summary>
public sealed class DifficultyComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Difficulty", "sign_difficulty", GlobalSettingIndex.DIFFICULTY,
        (desk, setting) => new DifficultyComponent(desk.Level, ((DifficultyGlobalSetting)setting!).Parameter));

    private DifficultyComponent(EditInspector inspector, DifficultyParameter level) : base(Kind, inspector)
    {
        AddRow(
            Cells.Tick("Lesson", () => level.IsTutorial, isOn => Write(() => level.IsTutorial = isOn)), Cells.Space,
            Cells.Tick("Hard", () => level.Hard, isOn => Write(() => level.Hard = isOn)), Cells.Space,
            Cells.Tick("Very hard", () => level.VeryHard, isOn => Write(() => level.VeryHard = isOn)));
        AddRow(
            Cells.Words("Lost games to expect"), Cells.Space,
            Cells.Fraction(() => level.ExpectedFailCount, count => Write(() => level.ExpectedFailCount = count), format: "0.##"));
        AddRow(
            Cells.Words("The goals ask for"),
            Cells.Told(
                () => !MissionScoreManager.KnowsAll(Level) ? "moves that nobody has counted yet"
                    : string.Create(CultureInfo.InvariantCulture, $"about {MissionScoreManager.GetMissionScore(Level):0%} of the moves"),
                isStrong: () => true));
    }
}
