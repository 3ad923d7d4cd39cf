namespace Dovudaz;

/// <summary>What a touch has chosen: one thing, or two between which it was dragged.</summary>
public sealed class TouchData(string touchId, Thing[] selectedObjects)
{
    public string TouchId => touchId;

    /// <summary>In the order in which they were touched.</summary>
    public Thing[] SelectedObjects => selectedObjects;
}
