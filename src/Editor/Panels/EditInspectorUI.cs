using Custom;

namespace Dovudaz.View;

/// <summary>The column of panels. It is built anew for each level, and shows each change of it.</summary>
public sealed class EditInspectorUI : Part
{
    private const float Gap = 8;
    private const float BarRoom = 18;

    private readonly EditInspector _inspector;
    private readonly Dictionary<string, bool> _folded = []; // as the designer has left them
    private List<GlobalSettingEditorUI> _panels = [];
    private RowList? _list;

    public EditInspectorUI(EditInspector inspector) : base("Panels", new Box(374, 400)) => _inspector = inspector;

    /// <summary>Makes the panels that this level needs. One that fails is left out, and the others stand.</summary>
    public void CreateComponents()
    {
        foreach (var panel in _panels) _folded[panel.Thing.Name] = panel.IsFolded;
        _list?.Thing.DestroyNow();
        GlobalSettingEditorUI.Width = Thing.Box!.Size.X - BarRoom;
        _panels = [];
        foreach (var make in AllPanels.For(_inspector)) Guarded.Call(this, _ => _panels.Add(make()));
        foreach (var panel in _panels) panel.IsFolded = _folded.GetValueOrDefault(panel.Thing.Name);
        _list = new(new(Thing.Box.Size.X, Thing.Box.Size.Y), Gap, WidgetStyle.Work);
        _list.Fill(_panels.Select(panel => panel.Thing));
        Add(_list.Thing);
    }

    protected override void OnEnabled() => _inspector.Changed += Refresh;

    protected override void OnDisabled() => _inspector.Changed -= Refresh;

    private void Refresh() => _panels.ForEach(panel => panel.Refresh());
}
