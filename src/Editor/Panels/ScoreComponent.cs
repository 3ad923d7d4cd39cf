using System.Globalization;
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the scores for one, two and three stars.</summary>
public sealed class ScoreComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Score", "star_small_full", GlobalSettingIndex.SCORE,
        (files, setting) => new ScoreComponent(files.Level, (ScoreGlobalSetting)setting!));

    private readonly ScoreGlobalSetting _setting;

    private ScoreComponent(EditInspector inspector, ScoreGlobalSetting setting) : base(Kind, inspector)
    {
        _setting = setting;
        AddToHead(Cells.CheckBox("auto", () => IsAuto, isAuto => Write(() => _setting.Parameter.IsAuto = isAuto)));
        AddRow([.. Enumerable.Range(0, Scores.Count).SelectMany(CellsOf)]);
    }

    private List<int> Scores => _setting.Parameter.Scores!;

    private bool IsAuto => _setting.Parameter.IsAuto;

    // Controls for the score of a star. The score is read-only if "auto" is selected, because the game then calculates it.
    private PanelCell[] CellsOf(int star) =>
    [
        Cells.Stars(star + 1),
        Cells.Number(() => Scores[star], score => Write(() => _setting.Parameter.Scores = Scores.With(star, score)), isWide: true)
            .Or(Cells.Calculated(() => Scores[star].ToString(CultureInfo.InvariantCulture)), () => IsAuto),
    ];
}
