using Custom;

namespace Dovudaz.View;

/// <summary>List of all problems that the rules of the game have found in a level. Buttons lead to the tiles and panels where they can be fixed.</summary>
internal sealed class LevelCheckPopup : EditPopup
{
    private const float BoxWidth = 700;
    private const float Margin = 24;
    private const float RowHeight = 84;
    private const float Gap = 10;
    private const int MaxRows = 5; // max number of problems that are visible without scrolling
    private const float FootHeight = 76;

    /// <param name="level">Level on the board. The problems may refer to tiles in a copy of this level.</param>
    /// <param name="findings">Problems, with the names of their rules. Those that prevent saving are shown first.</param>
    /// <param name="showTile">Leads the designer to a tile.</param>
    /// <param name="showPanel">Leads the designer to a panel, for problems that have no tile.</param>
    public LevelCheckPopup(IGameController level, IReadOnlyList<(string Rule, LevelFlaw Flaw)> findings, Action<Tile> showTile, Action<PanelKind> showPanel)
        : base(
            TitleOf(findings), BoxWidth, HeadHeight + 56 + ListHeight(findings.Count) + FootHeight,
            findings.Any(finding => finding.Flaw.IsError) ? "sign_error" : "sign_warning")
    {
        Content.Add(new Thing("Summary", Box.TopLeft(BoxWidth - 2 * Margin, 30, Margin, HeadHeight + 14),
            new Label(SummaryOf(findings), 20, GameText.OnCream) { Align = Align.Left }));
        var list = new RowList(Box.Top(BoxWidth - 2 * Margin, ListHeight(findings.Count), 0, HeadHeight + 56), Gap, WidgetStyle.Compact);
        list.Fill(findings.OrderByDescending(finding => finding.Flaw.IsError).Select(finding => Row(finding.Rule, finding.Flaw)));
        Content.Add(list.Thing);
        if (findings.Any(finding => finding.Flaw.IsError))
            Content.Add(new Thing("Note", Box.BottomLeft(400, 24, Margin, 28),
                new Label("The file still contains the last saved version.", 18, Note) { Align = Align.Left }));
        Content.Add(CompactButton.Make("Back to the board", Box.BottomRight(196, 44, Margin, 18), ClosePopup, "edit_button_green"));

        Thing Row(string rule, LevelFlaw flaw)
        {
            var width = BoxWidth - 2 * Margin - WidgetStyle.Compact.ScrollWidth - 6;
            var row = new Thing("Finding", new Box(width, RowHeight), new Image("edit_row"))
            {
                new Thing("Icon", Box.Left(40, 40, 16), new Image(flaw.IsError ? "sign_error" : "sign_warning")),
                new Thing("Text", Box.TopLeft(width - 196, 30, 72, 14),
                    new Label(CheckTexts.Of(flaw), 20, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
                new Thing("Help", Box.BottomLeft(width - 196, 26, 72, 14),
                    new Label(CheckTexts.HelpFor(rule, flaw), 18, Note) { Align = Align.Left, Shrinks = true }),
            };
            if (PlaceOf(flaw) is { } tile) AddButton(() => showTile(tile));
            else if (CheckTexts.PanelFor(rule) is { } panel) AddButton(() => showPanel(panel));
            return row;

            void AddButton(Action show) => row.Add(CompactButton.Make("Show", Box.Right(88, 42, 16), () =>
            {
                ClosePopup();
                show();
            }));
        }

        Tile? PlaceOf(LevelFlaw flaw) =>
            flaw.Tile is { } found
                ? level.GetTile(found.X, found.Y)
                : flaw.Thing is { } thing
                ? level.Tiles.Find(tile => Array.Exists(tile.Entities.ToArray(), entity => entity.IsAchievableMission(tile, thing)))
                : null;
    }

    private static float ListHeight(int count) => Math.Min(count, MaxRows) * (RowHeight + Gap) - Gap;

    private static string TitleOf(IReadOnlyList<(string Rule, LevelFlaw Flaw)> findings) =>
        findings.Any(finding => finding.Flaw.IsError) ? "This level has problems" : "This level has warnings";

    private static string SummaryOf(IReadOnlyList<(string Rule, LevelFlaw Flaw)> findings) => findings.Count(finding => finding.Flaw.IsError) switch
    {
        0 => findings.Count == 1 ? "The level can be saved, but has a warning:" : $"The level can be saved, but has {findings.Count} warnings:",
        1 => "Fix one problem to save the level.",
        var errors => $"Fix {errors} problems to save the level.",
    };
}
