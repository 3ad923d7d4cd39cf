using Dovudaz.View;

namespace Custom;

/// <summary>All kinds of panels, in display order.</summary>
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

    /// <summary>Panels for the settings of a level, and those that every level has.</summary>
    public static IEnumerable<Func<GlobalSettingEditorUI?>> For(LevelFileManager files) =>
        from kind in Kinds
        from setting in kind.Setting == GlobalSettingIndex.NONE
            ? [null]
            : files.Level.EditGameController.GlobalSettings.Where(setting => setting.Index == kind.Setting).Cast<GlobalSetting?>()
        select (Func<GlobalSettingEditorUI?>)(() => kind.Make(files, setting));

    /// <summary>Settings without a panel.</summary>
    public static IEnumerable<GlobalSetting> Unknown(EditInspector inspector) => inspector.EditGameController.GlobalSettings.Where(setting =>
        setting.Index != GlobalSettingIndex.CASCADING // stored in level files, but not used in play
        && !Array.Exists(Kinds, kind => kind.Setting == setting.Index));
}
