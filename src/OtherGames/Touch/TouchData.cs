namespace Dovudaz;

/// <summary>Selection made by one touch: a single thing, or the first and last thing of a drag.</summary>
public sealed class TouchData(string touchId, Thing[] selectedObjects)
{
    public string TouchId => touchId;

    /// <summary>Selected things, in the order in which they were touched.</summary>
    public Thing[] SelectedObjects => selectedObjects;
}
