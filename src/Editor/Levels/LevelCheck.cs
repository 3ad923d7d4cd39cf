using Dovudaz.BaseSerializer;
using Dovudaz.View;

namespace Custom;

/// <summary>Holds the edited level against all rules of the game, and shows together what breaks them.</summary>
internal static class LevelCheck
{
    /// <param name="board">The board with the level.</param>
    /// <param name="showPanel">Leads the designer to where something can be mended.</param>
    /// <returns>Whether it can be saved. Otherwise the designer reads why not.</returns>
    public static bool Passes(EditGameController board, Action<PanelKind> showPanel)
    {
        var findings = FindFlaws(board);
        if (!Array.Exists(findings, finding => finding.Flaw.IsError)) return true;
        Tell(board, findings, showPanel);
        return false;
    }

    /// <summary>The same, and says so too when all is well.</summary>
    /// <inheritdoc cref="Passes"/>
    public static void Show(EditGameController board, Action<PanelKind> showPanel)
    {
        if (FindFlaws(board) is [_, ..] findings) Tell(board, findings, showPanel);
        else PopupUtility.ShowMessageBox("All is well", "This level keeps all rules of the game.", "OK").Forget();
    }

    // In a copy, as it would begin: goals count what lies on the board when a level is loaded.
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

    private static void Tell(EditGameController board, (string Rule, LevelFlaw Flaw)[] findings, Action<PanelKind> showPanel) =>
        PopupUtility.Show(new LevelCheckPopup(board, findings, tile => (board.View as EditGameView)?.PointAt(tile), showPanel));
}
