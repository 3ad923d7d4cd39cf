using Dovudaz.View;

namespace Custom;

/// <summary>All kinds of panels, in the order in which they stand below each other.</summary>
public static class AllPanels
{
    public static readonly PanelKind[] Kinds =
    [
        OverviewComponent.Kind,
        ResizeComponent.Kind,
        ClearInfoComponent.Kind,
        ScoreComponent.Kind,
        DifficultyComponent.Kind,
        ColorComponent.Kind,
        CameraComponent.Kind,
        BossComponent.Kind,
        PieceSpreaderComponent.Kind,
        TimeBombComponent.Kind,
        MysteryComponent.Kind,
        SpawnPieceComponent.Kind,
    ];

    /// <summary>Those that a level needs: one for each of its settings that a panel knows.</summary>
    public static IEnumerable<Func<GlobalSettingEditorUI?>> For(LevelDesk desk) =>
        from kind in Kinds
        from setting in kind.Setting == GlobalSettingIndex.NONE
            ? [null]
            : desk.Level.EditGameController.GlobalSettings.Where(setting => setting.Index == kind.Setting).Cast<GlobalSetting?>()
        select (Func<GlobalSettingEditorUI?>)(() => kind.Make(desk, setting));

    /// <summary>Settings that lack a panel.</summary>
    public static IEnumerable<GlobalSetting> Unknown(EditInspector inspector) => inspector.EditGameController.GlobalSettings.Where(setting =>
        setting.Index != GlobalSettingIndex.CASCADING // level files keep it, and nothing in play asks for it
        && !Array.Exists(Kinds, kind => kind.Setting == setting.Index));
}
