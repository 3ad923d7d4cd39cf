namespace Coppermere.Stage;

/// <summary>Sorts this thing and its children as one unit, so that nothing else is drawn in between.</summary>
public class SortGroup : Sorted
{
    private bool _ignoresParentGroup;

    /// <summary>This group isn't part of the parent's sort group, but sorted directly among all drawables of the world.</summary>
    public bool IgnoresParentGroup
    {
        get => _ignoresParentGroup;
        set { _ignoresParentGroup = value; OrderChanged(); }
    }
}
