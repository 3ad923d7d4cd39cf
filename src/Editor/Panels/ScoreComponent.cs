using Custom;

namespace Dovudaz.View;

/// <summary>The scores for one, two and three stars.</summary>
public sealed class ScoreComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Score", "star_small_full", GlobalSettingIndex.SCORE,
        (inspector, setting) => new ScoreComponent(inspector, (ScoreGlobalSetting)setting!));

    private readonly ScoreGlobalSetting _setting;

    private ScoreComponent(EditInspector inspector, ScoreGlobalSetting setting) : base(Kind, inspector)
    {
        _setting = setting;
        AddRow([.. Enumerable.Range(0, Scores.Count).Select(star => Cells.Number(() => Scores[star], score => SetScore(star, score), isWide: true))]);
        AddRow(Cells.Tick("Worked out from goals and moves", () => _setting.Parameter.IsAuto, SetAuto));
    }

    private List<int> Scores => _setting.Parameter.Scores!;

    public override void Refresh()
    {
        if (_setting.Parameter.IsAuto) _setting.CalculateScore(Level); // goals and moves may have changed
        base.Refresh();
    }

    // As long as the game works them out, it has the last word.
    private void SetScore(int star, int score)
    {
        if (!_setting.Parameter.IsAuto) Write(() => Scores[star] = score);
    }

    private void SetAuto(bool isAuto) => Write(() => _setting.Parameter.IsAuto = isAuto);
}
