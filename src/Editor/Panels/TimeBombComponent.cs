/*
 * Edits the number from which new alarm clocks count down, in a single row bound to the level's
 * parameter.
 */
using Custom;

namespace Dovudaz.View;

/// <summary>Panel for the alarm clocks that fall in.</summary>
public sealed class TimeBombComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Alarm clocks", "sign_time_bomb", GlobalSettingIndex.TIME_BOMB,
        (files, setting) => new TimeBombComponent(files.Level, ((TimeBombGlobalSetting)setting!).Parameter));

    private TimeBombComponent(EditInspector inspector, TimeBombGlobalSettingParameter clocks) : base(Kind, inspector) => AddRow(
        Cells.Caption("New ones count down from"), Cells.Space,
        Cells.Number(() => clocks.CreationTimeCount, count => Write(() => clocks.CreationTimeCount = count)));

    /// <summary>
    /// The clock made here only serves as a sample for the search and isn't put on the board.
    /// </summary>
    public override bool IsUnused => !SpawnPieceComponent.CanCreate(Level, new TimeBombPiece(ColorIndex.RANDOM, timeCount: 0));
}
