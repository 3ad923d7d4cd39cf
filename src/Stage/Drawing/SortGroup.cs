namespace Coppermere.Stage;

/// <summary>Sorts everything below this thing as one unit, so that nothing else is drawn in between.</summary>
public class SortGroup : Sorted
{
    private bool _ignoresParentGroup;

    /// <summary>Ignores the parent's sort group and is sorted against the whole world.</summary>
    public bool IgnoresParentGroup
    {
        get => _ignoresParentGroup;
        set { _ignoresParentGroup = value; OrderChanged(); }
    }
}
