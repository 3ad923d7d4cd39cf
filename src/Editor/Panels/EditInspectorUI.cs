using Custom;
using VovUzorudid.Diagnostics;

namespace Dovudaz.View;

/// <summary>Column of panels. They are created again for each level, and updated after each change.</summary>
public sealed class EditInspectorUI : Part
{
    private const float Gap = 8;
    private const float ScrollBarWidth = 18;

    private readonly LevelFileManager _files;
    private readonly Dictionary<string, bool> _folded = []; // for each panel that the designer has folded (true) or unfolded (false), by the panel's name
    private readonly HashSet<GlobalSettingIndex> _reported = []; // settings without a panel, which are logged only once
    private List<GlobalSettingEditorUI> _panels = [];
    private RowList? _list;
    private bool _isOld;

    public EditInspectorUI(LevelFileManager files) : base("Panels", new Box(374, 400)) => _files = files;

    /// <summary>Creates the panels that the level needs. If a panel can't be created, the others are still shown.</summary>
    public void CreateComponents()
    {
        foreach (var panel in _panels.Where(panel => panel.WasToggled)) _folded[panel.Thing.Name] = panel.IsFolded;
        var size = Thing.Box!.Size;
        if (_list is null || _list.Thing.Box!.Size != size)
        {
            _list?.Thing.DestroyNow();
            _list = new(new(size.X, size.Y), Gap, WidgetStyle.Compact);
            Add(_list.Thing);
        }

        GlobalSettingEditorUI.Width = size.X - ScrollBarWidth;
        _panels = [];
        foreach (var make in AllPanels.For(_files))
        {
            Guarded.Call(this, _ =>
            {
                if (make() is { } panel) _panels.Add(panel);
            });
        }

        foreach (var setting in AllPanels.Unknown(_files.Level))
            if (_reported.Add(setting.Index)) Debugger.Warning($"Component Not Found: {setting}");
        foreach (var panel in _panels) panel.IsFolded = _folded.TryGetValue(panel.Thing.Name, out var isFolded) ? isFolded : panel.IsUnused;
        _list.Fill(_panels.Select(panel => panel.Thing));
    }

    protected override void OnEnabled()
    {
        _files.Level.Changed += Refresh;
        _files.PanelWanted += Show;
    }

    // Updates the panels only once per frame, because many tiles can change at the same time.
    protected override void OnUpdate()
    {
        if (!_isOld) return;
        _isOld = false;
        _panels.ForEach(panel => panel.Refresh());
    }

    protected override void OnDisabled()
    {
        _files.Level.Changed -= Refresh;
        _files.PanelWanted -= Show;
    }

    private void Show(PanelKind kind)
    {
        if (_panels.Find(panel => panel.Thing.Name == kind.Title) is not { } panel) return;
        panel.IsFolded = false;
        _list?.Show(panel.Thing);
    }

    private void Refresh() => _isOld = true;
}
