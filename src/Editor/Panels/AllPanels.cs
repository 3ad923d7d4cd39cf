using Dovudaz.View;

namespace Custom;

/// <summary>All kinds of panels, in the order in which they stand below each other.</summary>
internal static class AllPanels
{
    public static readonly PanelKind[] Kinds =
    [
        ClearInfoComponent.Kind,
        ScoreComponent.Kind,
    ];

    /// <summary>Those that a level needs: one for each of its settings that a panel knows.</summary>
    public static IEnumerable<Func<GlobalSettingEditorUI>> For(EditInspector inspector) =>
        from kind in Kinds
        from setting in kind.Setting == GlobalSettingIndex.NONE
            ? [null]
            : inspector.EditGameController.GlobalSettings.Where(setting => setting.Index == kind.Setting).Cast<GlobalSetting?>()
        select (Func<GlobalSettingEditorUI>)(() => kind.Make(inspector, setting));
}
