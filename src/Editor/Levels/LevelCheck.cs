using Dovudaz.BaseSerializer;
using Dovudaz.View;

namespace Custom;

/// <summary>Checks the level in the editor against all rules of the game, and shows the problems in one list.</summary>
internal static class LevelCheck
{
    /// <param name="showPanel">Opens the panel in which a problem can be fixed.</param>
    /// <returns>Whether the level can be saved. If not, the designer sees the reasons.</returns>
    public static bool Passes(EditGameController board, Action<PanelKind> showPanel)
    {
        var findings = FindFlaws(board);
        if (!Array.Exists(findings, finding => finding.Flaw.IsError)) return true;
        ShowFindings(board, findings, showPanel);
        return false;
    }

    /// <summary>Like <see cref="Passes"/>, but also shows warnings, and a message if there are no problems.</summary>
    public static void Show(EditGameController board, Action<PanelKind> showPanel)
    {
        if (FindFlaws(board) is [_, ..] findings) ShowFindings(board, findings, showPanel);
        else PopupUtility.ShowMessageBox("No problems found", "This level passes all checks.", "OK").Forget();
    }

    // Checks a copy that is loaded like a new game, because goals count the entities on the board during loading.
    private static (string Rule, LevelFlaw Flaw)[] FindFlaws(EditGameController board)
    {
        var level = new EditGameController(board.Initializer);
        try
        {
            LevelConverter.Load(LevelConverter.Save(board), level);
            return [.. level.Initializer.Verifiers.SelectMany(rule => rule.CheckLevel(level).Flaws, (rule, flaw) => (rule.Name, flaw))];
        }
        catch (InvalidDataException error)
        {
            return [("", new(error.Message, IsError: true, null, null))];
        }
    }

    private static void ShowFindings(EditGameController board, (string Rule, LevelFlaw Flaw)[] findings, Action<PanelKind> showPanel) =>
        PopupUtility.Show(new LevelCheckPopup(board, findings, tile => (board.View as EditGameView)?.PointAt(tile), showPanel));
}
