namespace Dovudaz;

/// <summary>Selection made by one touch: a single object, or the first two objects of a drag.</summary>
public sealed class TouchData(string touchId, Thing[] selectedObjects)
{
    public string TouchId => touchId;

    /// <summary>Selected objects, in the order in which they were touched.</summary>
    public Thing[] SelectedObjects => selectedObjects;
}
