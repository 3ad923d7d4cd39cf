using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the goals and the number of moves.</summary>
public sealed class ClearInfoComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Goals", "sign_goals", GlobalSettingIndex.NONE, (files, _) => new ClearInfoComponent(files.Level));

    private const int MaxMoves = 999;

    private ClearInfoComponent(EditInspector inspector) : base(Kind, inspector)
    {
        AddRow(Cells.Caption("Moves"), Cells.Number(() => Level.GetAllowedMove(), moves => Write(() => Level.SetAllowedMove(moves)), min: 1, MaxMoves));
        for (var slot = 0; slot < Level.Missions.Count; slot++) AddRow(new MissionDrawer(inspector, Level.Missions, slot, () => Level.Tiles).Cells);
    }
}
