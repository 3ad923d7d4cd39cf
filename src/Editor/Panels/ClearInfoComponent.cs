using Custom;

namespace Dovudaz.View;

/// <summary>What players have to reach, and with how many moves.</summary>
public sealed class ClearInfoComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Goals", "sign_goals", GlobalSettingIndex.NONE, (desk, _) => new ClearInfoComponent(desk.Level));

    private const int MostMoves = 999;

    private ClearInfoComponent(EditInspector inspector) : base(Kind, inspector)
    {
        AddRow(Cells.Words("Moves"), Cells.Number(() => Level.GetAllowedMove(), moves => Write(() => Level.SetAllowedMove(moves)), least: 1, MostMoves));
        for (var slot = 0; slot < Level.Missions.Count; slot++) AddRow(new MissionDrawer(inspector, Level.Missions, slot, () => Level.Tiles).Cells);
    }
}
