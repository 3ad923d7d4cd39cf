using Dovudaz.View;

namespace Custom;

/// <summary>Kind of panel next to the board. Each panel class has its own <c>Kind</c>, and a line in <see cref="AllPanels"/>.</summary>
/// <param name="Icon">Icon next to the title.</param>
/// <param name="Setting">Setting of the level that the panel shows. NONE if every level has the panel once.</param>
/// <param name="Make">Creates the panel. Returns null if the game has no entities for this setting.</param>
public sealed record PanelKind(string Title, string Icon, GlobalSettingIndex Setting, Func<LevelFileManager, GlobalSetting?, GlobalSettingEditorUI?> Make);
