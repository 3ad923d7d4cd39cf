using Dovudaz.View;

namespace Custom;

/// <summary>A panel that stands beside the board. Each has a class with its own <c>Kind</c>, and a line in <see cref="AllPanels"/>.</summary>
/// <param name="Title">What stands in its head.</param>
/// <param name="Sign">The picture beside it.</param>
/// <param name="Setting">Which setting of the level it shows. None: every level has it once.</param>
/// <param name="Make">Builds it. Null: the game knows nothing that this setting could be about.</param>
public sealed record PanelKind(string Title, string Sign, GlobalSettingIndex Setting, Func<LevelDesk, GlobalSetting?, GlobalSettingEditorUI?> Make);
