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

    /// <summary>Returns functions that create the panels for a level: one for each of its settings, and those that every level has.</summary>
    public static IEnumerable<Func<GlobalSettingEditorUI?>> For(LevelFileManager files) =>
        from kind in Kinds
        from setting in kind.Setting == GlobalSettingIndex.NONE
            ? [null]
            : files.Level.EditGameController.GlobalSettings.Where(setting => setting.Index == kind.Setting).Cast<GlobalSetting?>()
        select (Func<GlobalSettingEditorUI?>)(() => kind.Make(files, setting));

    /// <summary>Returns the level's settings that no panel can show, so that they can be logged.</summary>
    public static IEnumerable<GlobalSetting> Unknown(EditInspector inspector) => inspector.EditGameController.GlobalSettings.Where(setting =>
        setting.Index != GlobalSettingIndex.CASCADING // needs no panel: it is stored in level files, but not used in play
        && !Array.Exists(Kinds, kind => kind.Setting == setting.Index));
}
